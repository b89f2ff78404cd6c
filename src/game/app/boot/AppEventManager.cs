using Quorix;

/// <summary>Reports once when the program is suspended (minimised, or the machine sleeps) and once when it is back.</summary>
public class AppEventManager : Singleton<AppEventManager>, ISuspendable
{
    bool m_IsSuspend;

    public Action? OnSuspend { get; set; }
    public Action? OnResume { get; set; }

    protected override void Init() => m_IsSuspend = false;

    public void OnSuspended(bool suspended)
    {
        if (suspended == m_IsSuspend)
            return;
        m_IsSuspend = suspended;
        (suspended ? OnSuspend : OnResume)?.Invoke();
    }
}
