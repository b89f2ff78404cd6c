using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;

namespace Quorix.Pelloma;

/// <summary>A viewer's session in the room. It requests other relays when some fail.</summary>
public sealed class GuestMultiPathVantuSession : MultiPathVantuSession
{
    const float SettlingTime = 3;

    IFuture<VantuAuthInfo[]>? m_Request;

    /// <summary>Requests the current relays of the live.</summary>
    public event Func<int, IFuture<VantuAuthInfo[]>>? RequestConnectionList;

    protected override void OnSetup() => Client.OnUpdateMainConnection += () => Run(RequestLater());

    protected override void OnJudgeConnection(int count) => TryRequestConnectionList();

    /// <summary>Asks for the list a little later, when it knows which relay leads now.</summary>
    IEnumerator RequestLater()
    {
        yield return WaitFor.RealSeconds(SettlingTime);
        TryRequestConnectionList();
    }

    void TryRequestConnectionList()
    {
        if (m_Request is { Completed: false } || RequestConnectionList is null)
            return;
        m_Request = RequestConnectionList(LiveId);
        m_Request.ObserveSuccess(Client.UpdateConnection);
    }
}
