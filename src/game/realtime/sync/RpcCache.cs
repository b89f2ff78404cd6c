using System.Reflection;

namespace Quorix.Sync;

/// <summary>A method that may be called from other devices.</summary>
public sealed class RpcEntry(MethodInfo method)
{
    public MethodInfo Method { get; } = method;
    public ParameterInfo[] Params { get; } = method.GetParameters();
    public Type ReturnType => Method.ReturnType;
    public int ParametersCount => Params.Length;

    public object? Invoke(object target, object?[] arguments) =>
        Method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
}

/// <summary>The callable methods, by class and name.</summary>
public sealed class RpcCache
{
    readonly Dictionary<(Type, string), RpcEntry?> m_Dic = [];

    /// <summary>Null when there is no such method, or when it isn't marked with `Rpc`.</summary>
    public RpcEntry? Get(Type type, string method)
    {
        if (!m_Dic.TryGetValue((type, method), out var entry))
            m_Dic.Add((type, method), entry = GetImpl(type, method));
        return entry;
    }

    static RpcEntry? GetImpl(Type type, string name) =>
        type.GetMethod(name) is { } method && method.IsDefined(typeof(RpcAttribute), inherit: true)
            ? new RpcEntry(method)
            : null;

    /// <summary>Reads a call and runs it on the behaviour that it names. None when the object has no such method.</summary>
    public RpcEntry? Run(IIdentity target, Reader reader, out object? result)
    {
        result = null;
        var index = reader.ReadInt();
        var name = reader.ReadString();
        var count = reader.ReadInt();
        if ((uint)index >= target.Behaviours.Length)
            return null;
        var behaviour = target.Behaviours[index];
        if (Get(behaviour.GetType(), name) is not { } entry || entry.ParametersCount != count)
            return null;
        result = entry.Invoke(
            behaviour,
            Array.ConvertAll(entry.Params, parameter => reader.ReadParameter(parameter.ParameterType))
        );
        return entry;
    }
}
