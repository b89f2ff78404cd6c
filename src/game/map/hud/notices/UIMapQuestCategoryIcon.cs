/// <summary>The sign of a kind of quests.</summary>
public class UIMapQuestCategoryIcon : Component
{
    readonly List<SceneObject> m_Icons = [];

    /// <summary>Shows the icon of a category, counted from 1; none for a category without an icon.</summary>
    public void Setup(int category)
    {
        for (var i = 0; i < m_Icons.Count; i++)
            m_Icons[i].ActiveSelf = i == category - 1;
    }
}
