namespace Brevant;

/// <summary>A clock on a house, which shows the game's time. It is always one minute slow.</summary>
public class TownClock : Component
{
    Transform m_HourHand;
    Transform m_MinuteHand;
    int m_Shown = -1;

    protected override void OnFrame()
    {
        var minutes = (int)TimeManager.I.CurrentTime.AddMinutes(-1).TimeOfDay.TotalMinutes;
        if (minutes == m_Shown)
            return;
        m_Shown = minutes;
        m_HourHand.LocalAngles = new(0, 0, minutes / 2f);
        m_MinuteHand.LocalAngles = new(0, 0, minutes * 6);
    }
}
