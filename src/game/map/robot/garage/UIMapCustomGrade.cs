/// <summary>A value of a part, and beside it that of the part worn now, where the two differ.</summary>
public abstract class UIMapCustomGrade : Component
{
    protected SceneObject? m_CurrentRoot;
    SceneObject? m_AlterArrow;

    public void ActivateCurrentInfo(bool isShow)
    {
        if (m_CurrentRoot is not null)
            m_CurrentRoot.ActiveSelf = isShow;
        if (m_AlterArrow is not null)
            m_AlterArrow.ActiveSelf = isShow;
    }
}
