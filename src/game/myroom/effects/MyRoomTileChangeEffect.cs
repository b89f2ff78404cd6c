namespace Brevant;

/// <summary>Sweeps over the floor that gets another look, a strip for each column of blocks.</summary>
public class MyRoomTileChangeEffect : Component
{
    SceneObject m_Root;
    readonly List<SceneObject> m_ObjectList = [];
    float m_Volume;

    /// <summary>`volume` is the side of a block.</summary>
    public static MyRoomTileChangeEffect Create(float volume)
    {
        var effect = new SceneObject("MyRoomTileChangeEffect").Add<MyRoomTileChangeEffect>();
        effect.m_Root = new SceneObject("Root", effect.Object);
        effect.m_Volume = volume;
        return effect;
    }

    /// <summary>The offset counts blocks from the room's middle.</summary>
    public void Play(int count, float offsetX, float offsetY)
    {
        m_Root.ActiveSelf = true;
        while (m_ObjectList.Count < count)
            Add();
        for (var i = 0; i < m_ObjectList.Count; i++)
        {
            var strip = m_ObjectList[i];
            strip.ActiveSelf = false;
            strip.ActiveSelf = i < count;
            strip.Transform.LocalPosition = new Vector3(offsetX + i, 0, offsetY) * m_Volume;
        }
    }

    void Add()
    {
        var strip = MyRoomEffectManager.I.FloorTileChangeEffect.Copy(m_Root);
        // All strips end together, so the first one tells when.
        if (m_ObjectList.Count == 0)
            strip.GetOrAdd<AnimEventReceiver>().SetTrigger(_ => m_Root.ActiveSelf = false);
        m_ObjectList.Add(strip);
    }
}
