using Brevant.Realtime;
using Quorix.Pelloma.Media;

namespace Brevant.Share;

/// <summary>The sprites of an object. Each is identified by the checksum of its path.</summary>
public class InstrumentSpriteInformation : Component, IInstrumentCustomData, ISpriteApplier
{
    List<SpriteRenderer> m_sprites = [];

    /// <summary>The bundle of the picture, by which the other players of a realtime game find it too.</summary>
    public string Path { get; set; } = "";
    public SyncSpriteListData SyncSpriteList { get; } = new() { SpriteList = [] };
    Transform ISpriteApplier.Root => Transform;

    protected override void OnCreated()
    {
        if (GameSync.IsValid)
            m_sprites.ForEach(slot => slot.Object.Add<SyncSpriteListHandler>().Bind(this));
    }

    public void Set(uint id, Sprite? sprite)
    {
        if (this.Exists() && Find(id) is { } slot)
            slot.Sprite = sprite;
    }

    public string GetName(uint id) => Find(id)?.Object.Name ?? "";

    public void Dispose() => m_sprites.ForEach(slot => slot.Sprite = null);

    SpriteRenderer? Find(uint id) =>
        m_sprites.Find(slot => slot.Exists() && CRC32.Compute(Utility.GetHierarchyPath(Object, slot.Object)) == id);
}
