namespace Brevant.Realtime.OneOnOne;

/// <summary>Shows both names, one against the other.</summary>
public sealed class VsInfoUI : OneOnOnePanel
{
    Text m_ActorName,
        m_PlayerName;

    public void Set(string actorName, string playerName)
    {
        m_ActorName.Value = actorName;
        m_PlayerName.Value = playerName;
    }
}
