using System.Reflection;
using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>One method that may be called from outside, and what it takes.</summary>
sealed class NetMethod
{
    readonly MethodInvoker invoker;
    readonly (Type Type, ValueKind Kind)[] parameters;
    readonly From from;
    readonly int doer;

    public NetMethod(MethodInfo method)
    {
        Name = method.Name;
        invoker = MethodInvoker.Create(method);
        var all = method.GetParameters();
        parameters = [.. all.Select(parameter => (parameter.ParameterType, Kind_Of(parameter)))];
        from = method.GetCustomAttribute<NetCallAttribute>()!.From;
        doer = Array.FindIndex(all, static parameter => parameter.IsDefined(typeof(DoerAttribute)));
    }

    public string Name { get; }

    public bool Takes(ReadOnlySpan<Value> arguments)
    {
        if (arguments.Length != parameters.Length)
            return false;
        for (var i = 0; i < parameters.Length; i++)
        {
            var (type, kind) = parameters[i];
            if (arguments[i].Kind != kind || type.IsEnum && !Enum.IsDefined(type, arguments[i].AsInt))
                return false;
        }
        return true;
    }

    /// <summary>It may come from that player. Nobody speaks for another one's wolf: whoever tries is counted.</summary>
    public bool Hears(NetView view, ReadOnlySpan<Value> arguments, RoomPlayer caller)
    {
        var heeds = view.Heeds(caller, from);
        if (doer < 0)
        {
            if (!heeds && from == From.Itself)
                Accuse(view, caller);
            return heeds;
        }
        if (parameters[doer].Kind == ValueKind.Player)
            return heeds && arguments[doer].AsPlayer == caller.Number;

        var one = view.Room.Find(arguments[doer].AsInt);
        if (one is { May_Act: true } && one.Is_Run_By(caller))
            return heeds || from == From.Itself;
        if (one is { Is_Player: true })
        {
            Accuse(one, caller);
            return false;
        }
        // What an object suffers it may tell itself.
        return heeds && from == From.Itself;
    }

    // An animal may have changed hands just now. A player never does.
    static void Accuse(NetView one, RoomPlayer caller)
    {
        if (one.Is_Player && !caller.IsMe)
            caller.CountBadMessage();
    }

    /// <summary>Does nothing when a player among the arguments has left meanwhile.</summary>
    public void Run(Component target, ReadOnlySpan<Value> arguments)
    {
        var given = new object?[arguments.Length];
        for (var i = 0; i < given.Length; i++)
            if ((given[i] = Read(arguments[i], parameters[i].Type, target.World.Room)) == null)
                return;
        try
        {
            invoker.Invoke(target, given.AsSpan());
        }
        catch (Exception fault) when (target.World.Survives(fault, target, Name))
        {
        }
    }

    static object? Read(in Value value, Type type, Room room) => value.Kind switch
    {
        ValueKind.Bool => value.AsBool,
        ValueKind.Int => type.IsEnum ? Enum.ToObject(type, value.AsInt) : value.AsInt,
        ValueKind.Float => value.AsFloat,
        ValueKind.Double => value.AsDouble,
        ValueKind.Text => value.AsText,
        ValueKind.Vector => value.AsVector,
        ValueKind.Rotation => value.AsRotation,
        ValueKind.Bytes => value.AsBytes,
        _ => room.Connection.FindPlayer(value.AsPlayer),
    };

    static ValueKind Kind_Of(ParameterInfo parameter) => parameter.ParameterType switch
    {
        var type when type == typeof(bool) => ValueKind.Bool,
        var type when type == typeof(int) || type.IsEnum && type.GetEnumUnderlyingType() == typeof(int) => ValueKind.Int,
        var type when type == typeof(float) => ValueKind.Float,
        var type when type == typeof(double) => ValueKind.Double,
        var type when type == typeof(string) => ValueKind.Text,
        var type when type == typeof(Vector3) => ValueKind.Vector,
        var type when type == typeof(Quaternion) => ValueKind.Rotation,
        var type when type == typeof(byte[]) => ValueKind.Bytes,
        var type when type == typeof(RoomPlayer) => ValueKind.Player,
        var type => throw new NotSupportedException(
            $"{parameter.Member.DeclaringType?.Name}.{parameter.Member.Name}: a {type.Name} cannot travel."),
    };
}
