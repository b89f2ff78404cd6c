using Brevant.Net;

/// <summary>The title of a quest, in the colour of its difficulty.</summary>
public class UIMapQuestResultHeader : Component
{
    /// <summary>Colours by difficulty, the easiest first; the last one is that of mystery quests.</summary>
    Color[] m_LevelColors;
    Image[] m_Decorations;
    Text m_Title;

    public void Setup(Quest quest)
    {
        m_Title.Value = quest.Title;
        foreach (var decoration in m_Decorations)
            decoration.Color = UIMapQuestItem.ColorOf(quest, m_LevelColors);
    }
}
