/// <summary>Shows how long an item in use still works.</summary>
public class UIMapItemTimer : Component
{
    Text m_TimeText;

    /// <summary>`left` is in ticks.</summary>
    public void OnStart(long left)
    {
        Object.ActiveSelf = true;
        OnUpdateTimer(left);
    }

    public void OnUpdateTimer(long left) => m_TimeText.Value = new TimeSpan(left).ToString(@"mm\:ss");
}
