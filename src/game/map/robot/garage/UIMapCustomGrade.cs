/// <summary>A value of a part, and beside it that of the part worn now, where the two differ.</summary>
public abstract class UIMapCustomGrade : Component
{
    protected SceneObject? m_CurrentRoot;
    SceneObject? m_AlterArrow;

    public void ActivateCurrentInfo(bool isShow)
    {
        m_CurrentRoot?.ActiveSelf = isShow;
        m_AlterArrow?.ActiveSelf = isShow;
    }
}
