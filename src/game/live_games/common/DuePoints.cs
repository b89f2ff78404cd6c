using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Shows the won points once the server has answered and the result animation is over. Practice rounds have none.</summary>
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
