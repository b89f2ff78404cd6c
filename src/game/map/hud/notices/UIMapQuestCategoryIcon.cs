/// The sign of a kind of quests.
public class UIMapQuestCategoryIcon : Component
{
    readonly List<SceneObject> m_Icons = [];

    /// Counted from 1; none shows for a kind without a sign.
    public void Setup(int category)
    {
        for (var i = 0; i < m_Icons.Count; i++)
            m_Icons[i].ActiveSelf = i == category - 1;
    }
}
