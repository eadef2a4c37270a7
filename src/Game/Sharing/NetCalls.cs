using System.Reflection;
using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Marks a method that other clients may call through the <see cref="NetView"/> of its object. It takes bool, int, float, double,
/// text, vectors, rotations, bytes, players and enumerations; several of one name are told apart by these.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class NetCallAttribute : Attribute;

enum CallResult
{
    Done,

    /// <summary>No component has such a method: honest clients may call so.</summary>
    Unknown,

    /// <summary>There is such a method, but not for these arguments.</summary>
    Malformed,
}

/// <summary>Finds and runs the methods that may be called from outside.</summary>
static class NetCalls
{
    static readonly Dictionary<Type, NetMethod[]> tables = [];

    public static CallResult Call(SceneObject thing, string name, ReadOnlySpan<Value> arguments) => Call(thing, name, arguments, runs: true);

    /// <summary>What a call would result in, without making it.</summary>
    public static CallResult Check(SceneObject thing, string name, ReadOnlySpan<Value> arguments) => Call(thing, name, arguments, runs: false);

    static CallResult Call(SceneObject thing, string name, ReadOnlySpan<Value> arguments, bool runs)
    {
        var result = CallResult.Unknown;
        for (var i = 0; i < thing.Components.Count; i++)
        {
            var component = thing.Components[i];
            foreach (var method in Methods_Of(component.GetType()))
            {
                if (method.Name != name)
                    continue;
                if (!method.Takes(arguments))
                {
                    if (result == CallResult.Unknown)
                        result = CallResult.Malformed;
                    continue;
                }
                result = CallResult.Done;
                if (runs)
                    method.Run(component, arguments);
                break;
            }
        }
        return result;
    }

    static NetMethod[] Methods_Of(Type type)
    {
        lock (tables)
            return tables.TryGetValue(type, out var known) ? known : tables[type] = [.. Find(type)];
    }

    static IEnumerable<NetMethod> Find(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
            foreach (var method in at.GetMethods(Own))
                if (method.IsDefined(typeof(NetCallAttribute), inherit: false))
                    yield return new(method);
    }
}
