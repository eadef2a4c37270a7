using System.Reflection;

namespace Pawstead.Engine;

/// <summary>Marks a method that messages, buttons, animation events and replies may reach by its name.</summary>
[AttributeUsage(AttributeTargets.Method)]
public class ByNameAttribute : Attribute;

public enum Receiver
{
    Optional,
    /// <summary>A missing receiver is a line in the log.</summary>
    Required,
}

public sealed partial class SceneObject
{
    /// <summary>Calls the method of that name on every component of this object that has it, at once.</summary>
    public void Send(string method, Receiver receiver = Receiver.Optional) => Send(method, default(NoArgument), receiver);

    /// <summary>The same with an argument. A method without parameter is called without it.</summary>
    public void Send<T>(string method, T argument, Receiver receiver = Receiver.Optional)
    {
        var reached = false;
        for (var i = 0; i < components.Count && IsActive && !IsGone; i++)
        {
            var component = components[i];
            if (NamedMethods.Of(component.GetType()).Find<T>(method) is not { } call)
                continue;
            reached = true;
            try
            {
                call(component, argument);
            }
            catch (Exception fault) when (World.Survives(fault, component, method))
            {
            }
        }
        if (!reached && receiver == Receiver.Required)
            World.Log.Write($"{Name} does not answer \"{method}\".");
    }
}

readonly struct NoArgument;

/// <summary>The methods of a component class that are marked <see cref="ByNameAttribute"/>, as delegates.</summary>
sealed class NamedMethods
{
    static readonly Dictionary<Type, NamedMethods> tables = [];

    readonly Dictionary<string, MethodInfo> methods = [];
    readonly Dictionary<(string Method, Type Argument), Delegate?> calls = [];

    NamedMethods(Type type)
    {
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
            foreach (var method in at.GetMethods(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (method.GetCustomAttribute<ByNameAttribute>(true) != null)
                {
                    if (method.GetParameters().Length > 1)
                        throw new InvalidOperationException($"{at.Name}.{method.Name}: a message carries one argument at most.");
                    methods.TryAdd(method.Name, method);
                }
    }

    public static NamedMethods Of(Type type)
    {
        lock (tables)
            return tables.TryGetValue(type, out var table) ? table : tables[type] = new(type);
    }

    public bool Has(string method) => methods.ContainsKey(method);

    /// <summary>None when the class has no such method, or one that takes something else.</summary>
    public Action<Component, T>? Find<T>(string method)
    {
        lock (calls)
        {
            if (!calls.TryGetValue((method, typeof(T)), out var call))
                calls[(method, typeof(T))] = call = Bind<T>(method);
            return (Action<Component, T>?)call;
        }
    }

    Delegate? Bind<T>(string name)
    {
        if (!methods.TryGetValue(name, out var method))
            return null;
        var parameters = method.GetParameters();
        var maker = parameters switch
        {
            [] => nameof(WithoutArgument),
            [var only] when only.ParameterType.IsAssignableFrom(typeof(T)) => nameof(WithArgument),
            _ => null,
        };
        return maker == null ? null : (Delegate)typeof(NamedMethods)
            .GetMethod(maker, BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(method.DeclaringType!, typeof(T)).Invoke(null, [method])!;
    }

    static Action<Component, T> WithoutArgument<TOwner, T>(MethodInfo method) where TOwner : Component
    {
        var call = method.CreateDelegate<Action<TOwner>>();
        return (component, _) => call((TOwner)component);
    }

    static Action<Component, T> WithArgument<TOwner, T>(MethodInfo method) where TOwner : Component
    {
        if (method.GetParameters()[0].ParameterType == typeof(T))
        {
            var exact = method.CreateDelegate<Action<TOwner, T>>();
            return (component, argument) => exact((TOwner)component, argument);
        }
        return (component, argument) => method.Invoke(component, [argument]);
    }
}
