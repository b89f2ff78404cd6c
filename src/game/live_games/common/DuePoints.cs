using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// Won points that fly when both have come: the server's answer, and the end of what shows the result. Practice brings none.
public sealed class DuePoints(IDispatcher dispatcher, bool isTutorial)
{
    LivePointUpEvent? m_LivePointUpEvent;
    bool m_IsCompleteResultAnimation;

    public void Add(LivePointUpEvent points)
    {
        m_LivePointUpEvent = points;
        Show();
    }

    public void OnCompleteResultAnim()
    {
        m_IsCompleteResultAnimation = true;
        Show();
    }

    void Show()
    {
        if (!m_IsCompleteResultAnimation || m_LivePointUpEvent is null || isTutorial)
            return;
        m_LivePointUpEvent.PlayGameCommon(dispatcher);
        m_LivePointUpEvent = null;
    }
}
