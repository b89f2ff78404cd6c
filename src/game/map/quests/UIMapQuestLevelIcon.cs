using Brevant.Net;

/// <summary>The sign that says how hard a quest is: one to three stars, or a question mark for a riddle.</summary>
public class UIMapQuestLevelIcon : Component
{
    const int Mystery = 3;

    /// <summary>One for each kind of quest: easy, normal, hard, mystery.</summary>
    Image[] m_IconCategory = [];

    public void Setup(Quest quest, Color? color = null)
    {
        var index = IndexOf(quest);
        for (var i = 0; i < m_IconCategory.Length; i++)
            m_IconCategory[i].Object.ActiveSelf = i == index;
        m_IconCategory[index].Color = color ?? m_IconCategory[index].Color;
    }

    public static int IndexOf(Quest quest) =>
        quest.IsMysteryQuest ? Mystery : Math.Max(0, (int)quest.DifficultyLevel - 1);
}
