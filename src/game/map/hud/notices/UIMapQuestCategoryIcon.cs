/// The sign of a kind of quests.
public class UIMapQuestCategoryIcon : Component
{
    readonly List<SceneObject> m_Icons = [];

    /// Shows the icon of a category, counted from 1; none for a category without an icon.
    public void Setup(int category)
    {
        for (var i = 0; i < m_Icons.Count; i++)
            m_Icons[i].ActiveSelf = i == category - 1;
    }
}
