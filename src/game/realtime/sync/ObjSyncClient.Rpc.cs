/*
 * Sends calls of marked behaviour methods to other devices and carries the results back. CallRpc
 * checks the call against its RpcEntry, writes it, and keeps the context in m_RpcContexts under
 * the call's id; CallRpcOnRemote then runs it on this device's own copy. On the receiving side
 * OnRpc reads the first fields and RpcCache.Run the rest, so both must keep to the order in which
 * CallRpc writes. A wanted result returns with the same id through SendRpcResponse to
 * OnRpcResponse, which settles the context.
 */
namespace Quorix.Sync;

public partial class ObjSyncClient
{
    readonly RpcCache m_RpcCache = new();
    readonly Dictionary<short, IRpcContext> m_RpcContexts = [];
    /// <summary>
    /// Local runs of calls made before SelfPeer was known; OnAddPeer carries them out after
    /// OnConnect. Their operations wait in m_SendQueue.
    /// </summary>
    readonly Queue<Action> m_DelyedLocalRpcCalls = [];
    short m_RpcId;

    /// <summary>Runs a behaviour's method on every copy of its object, or at its owner's. The context gets the result, or says what was wrong with the call.</summary>
    public void CallRpc(
        RpcType type,
        Identifier target,
        Type behaviour,
        int index,
        string methodName,
        IRpcContext? context,
        object[] arguments
    )
    {
        if (m_RpcCache.Get(behaviour, methodName) is not { } entry)
        {
            context?.Fail(new Exception("rpc not found"));
            return;
        }
        if (arguments.Length != entry.ParametersCount)
        {
            context?.Fail(new Exception("invalid parameter"));
            return;
        }
        var id = m_RpcId++;
        var call = CreateOperation(OperationType.Rpc);
        call.Write(context is not null);
        call.Write(id);
        call.Write(type);
        call.Write(target);
        call.Write(index);
        call.Write(methodName);
        call.Write(arguments.Length);
        for (var i = 0; i < arguments.Length; i++)
        {
            var parameter = entry.Params[i].ParameterType;
            // Null is an instance of no type, so a null argument fails here too. The context is
            // stored only after this loop, so a failed call leaves no entry and sends nothing.
            if (!parameter.IsInstanceOfType(arguments[i]))
            {
                context?.Fail(new Exception("invalid parameter type"));
                return;
            }
            call.WriteParameter(arguments[i], parameter);
        }
        if (context is not null)
        {
            context.Entry = entry;
            m_RpcContexts[id] = context;
        }
        Send(call);
        if (SelfPeer is not null)
            CallRpcOnRemote(id, context, entry, target, index, type, arguments);
        else
            m_DelyedLocalRpcCalls.Enqueue(() => CallRpcOnRemote(id, context, entry, target, index, type, arguments));
    }

    /// <summary>The caller's own copy takes part. A server that keeps the state sends the call back instead.</summary>
    void CallRpcOnRemote(
        short id,
        IRpcContext? context,
        RpcEntry entry,
        Identifier target,
        int index,
        RpcType type,
        object[] arguments
    )
    {
        // The cast also turns away negative indices: -1 becomes 4294967295.
        if (m_Profile != ObjSyncProfile.Relay || Get(target) is not { } found || (uint)index >= found.Behaviours.Length)
            return;
        if (type == RpcType.Master && found.Authority != Authority.Master)
            return;
        var result = CalledBy(SelfPeer, () => entry.Invoke(found.Behaviours[index], arguments));
        if (context is null)
            return;
        // The local result settles the context, so a later response with this id finds nothing to
        // settle.
        m_RpcContexts.Remove(id);
        context.Success(result);
    }

    void OnRpc(Operation operation, Reader reader)
    {
        var requireResponse = reader.ReadBool();
        var id = reader.ReadShort();
        var type = reader.ReadRpcType();
        if (Get(reader.ReadIdentifier()) is not { } target)
            return;
        if (type == RpcType.Master && target.Authority != Authority.Master)
            return;
        ProcessRpc(requireResponse, id, target, reader, operation.From);
    }

    void ProcessRpc(bool requireResponse, short id, IIdentity target, Reader reader, Identifier from)
    {
        object? result = null;
        var entry = CalledBy(FindPeer(from), () => m_RpcCache.Run(target, reader, out result));
        if (requireResponse && entry is not null)
            SendRpcResponse(entry, id, result, from);
    }

    void SendRpcResponse(RpcEntry entry, short id, object? result, Identifier caller)
    {
        var response = CreateOperation(OperationType.RpcResponse);
        response.SetUnicast(caller);
        response.Write(id);
        response.WriteParameter(result, entry.ReturnType);
        Send(response);
    }

    void OnRpcResponse(Operation operation, Reader reader)
    {
        if (SelfPeer is null || !operation.IsMine(SelfPeer.Identifier))
            return;
        // Taking the context out lets only the first response settle it. CallRpc set its Entry
        // before storing it.
        if (m_RpcContexts.Remove(reader.ReadShort(), out var context))
            context.Success(reader.ReadParameter(context.Entry!.ReturnType));
    }

    /// <summary>
    /// Puts the earlier caller back, also after an exception, so calls can nest: if a call from
    /// peer A makes a local call, Caller is SelfPeer inside it and A again afterwards.
    /// </summary>
    static T CalledBy<T>(Peer? caller, Func<T> call)
    {
        var before = RpcContext.Caller;
        RpcContext.Caller = caller;
        try
        {
            return call();
        }
        finally
        {
            RpcContext.Caller = before;
        }
    }
}
