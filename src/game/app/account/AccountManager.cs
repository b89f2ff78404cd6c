using System.Collections;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Outside accounts, through which a user finds his state again on another device.</summary>
public class AccountManager : Singleton<AccountManager>
{
    readonly AppJovClient m_Client = new();

    /// <summary>True once all services are set up.</summary>
    public bool IsSterted { get; private set; }
    public IJovSns Line => m_Client.Line;
    public IJovSns Facebook => m_Client.Facebook;
    public IJovSns Twitter => m_Client.Twitter;
    public bool CanUseLine => Line.CanUse;
    public bool CanUseFacebook => Facebook.CanUse;
    public bool CanUseTwitter => Twitter.CanUse;
    public bool CanUseSiwa => m_Client.CanUseSiwa;

    protected override void Init() => Run(InitJov());

    protected override void OnRelease() => IsSterted = false;

    /// <summary>Call it only while `CanUseSiwa` is true.</summary>
    public void SiwaLogin(Action<SiwaLoginResult>? onComplete) =>
        m_Client.SiwaLogin().ObserveSuccess(result => onComplete?.Invoke(result));

    IEnumerator InitJov()
    {
        yield return null;
        yield return m_Client.Initialize();
        IsSterted = true;
    }
}
