namespace Brevant.Realtime.OneOnOne;

/// <summary>Names the present for the winner.</summary>
public sealed class ResultPresentInfoUI : OneOnOnePanel
{
    const string DescriptionFormat = "<size=36pt><color=#00C3FF>{0}さん</color></size>にはこちらの\n賞品が贈られます！";

    Text m_Description;
#pragma warning disable CS0169 // content fills it, and the code needs it nowhere
    Image m_RewardImage;
#pragma warning restore CS0169

    /// <summary>Tells the player that he has got the present himself.</summary>
    SceneObject m_GetObject;

    public void Set(string winnerName, bool isGet)
    {
        m_Description.Value = string.Format(DescriptionFormat, Text.AsTyped(winnerName));
        m_GetObject.ActiveSelf = isGet;
        SetActive(true);
    }
}
