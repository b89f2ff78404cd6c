namespace Brevant;

/// <summary>A part of a dungeon's outside that may be hidden to keep the way clear. Its colliders are on only during the search for such parts.</summary>
public class MapUnvisualizeObject : Component
{
    List<Collider> m_Cols = [];

    protected override void OnCreated()
    {
        m_Cols = Object.GetAllInChildren<Collider>(inactiveToo: true);
        EnableCollider(false);
    }

    public void EnableCollider(bool isEnable)
    {
        foreach (var collider in m_Cols)
            if (collider.Exists())
                collider.Enabled = isEnable;
    }
}
