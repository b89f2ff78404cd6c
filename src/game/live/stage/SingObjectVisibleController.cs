/// <summary>Shows and hides groups of stage objects; they go on moving meanwhile.</summary>
public class SingObjectVisibleController : Component
{
    ObjectGroup[] m_ObjectGroups = [];

    public enum ObjectGroupType
    {
        Audience,
        SpotLight,
    }

    [Serializable]
    public class ObjectGroup
    {
        public ObjectGroupType Type;
        public SceneObject[] Objects = [];
    }

    /// <summary>
    /// Takes the first group of the type only, so objects in a second group of that type are not
    /// reached; without a group nothing happens.
    /// </summary>
    public void SetActiveObject(ObjectGroupType type, bool isActive)
    {
        foreach (var thing in Array.Find(m_ObjectGroups, group => group.Type == type)?.Objects ?? [])
            if (thing.Exists())
                SetEnableRenderer(thing, isActive);
    }

    /// <summary>
    /// Switches the renderers rather than `ActiveSelf`, so that the objects' components keep
    /// running while hidden.
    /// </summary>
    public void SetEnableRenderer(SceneObject root, bool enable)
    {
        foreach (var renderer in root.GetAllInChildren<Renderer>())
            renderer.Enabled = enable;
    }
}
