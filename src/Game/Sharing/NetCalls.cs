using System.Reflection;
using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Whose client may call a method.</summary>
public enum From
{
    /// <summary>The client that runs this object, or the one that runs the creature which <see cref="DoerAttribute"/> names.</summary>
    Itself,

    /// <summary>An animal of the same kind, wherever it is.</summary>
    Kin,

    /// <summary>A creature that could touch it with the longest neck.</summary>
    Neighbour,

    /// <summary>Whom this client's player is married to.</summary>
    Partner,

    /// <summary>Any player. The method itself says what he gets by it.</summary>
    Anyone,
}

/// <summary>
/// Marks a method that other clients may call through the <see cref="NetView"/> of its object, and says who: nobody else is heard. It
/// takes bool, int, float, double, text, vectors, rotations, bytes, players and enumerations; several of one name are told apart by these.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class NetCallAttribute(From from = From.Itself) : Attribute
{
    public From From => from;
}

/// <summary>
/// Marks the parameter that names who does it: the view of a creature, or a player. Nobody does anything in another one's name, but an
/// object may tell itself what an animal has done to it.
/// </summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class DoerAttribute : Attribute;

enum CallResult
{
    Done,

    /// <summary>No component has such a method: honest clients may call so.</summary>
    Unknown,

    /// <summary>There is such a method, but not for these arguments.</summary>
    Malformed,

    /// <summary>It takes them, but not from this player.</summary>
    Forged,
}

/// <summary>Finds and runs the methods that may be called from outside.</summary>
static class NetCalls
{
    static readonly Dictionary<Type, NetMethod[]> tables = [];

    /// <param name="caller">Without one it is only seen what the call would result in.</param>
    public static CallResult Call(NetView view, string name, ReadOnlySpan<Value> arguments, RoomPlayer? caller)
    {
        var thing = view.Object;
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
                if (caller != null && !method.Hears(view, arguments, caller))
                {
                    result = CallResult.Forged;
                    break;
                }
                result = CallResult.Done;
                if (caller != null)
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
