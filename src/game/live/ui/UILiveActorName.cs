/*
 * Shows and hides a name plate on `DispActorName` events. `Initialize` prepares the sprites and
 * captions that `SetDisp` uses and has to run before the first event; `Dispose` unbinds, and can
 * run twice because it drops the dispatcher.
 */
using Brevant.Share;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The name of the performer who comes on the stage. One shows at a time.</summary>
public class UILiveActorName : Component
{
    public const string kAssetPath = "UI/UILiveActorName";
    const string SpriteFormat = "live_vname_{0:D02}";

    /// <summary>A positive id shows that performer's name; the same id negated hides it.</summary>
    public record EventParam(int id, string description);

    Image m_Image;
    Text m_Name;
    Text m_Caption;
    IDispatcher? _dispatcher;
    int prevId = -1;

    [NonSerialized]
    AtlasSpriteSetter _setter;

    [NonSerialized]
    CharacterData _chrData;

    public void Initialize(IDispatcher dispatcher)
    {
        _setter = new AtlasSpriteSetter(AtlasType.LiveActorName, m_Image);
        _setter.PreLoad();
        _dispatcher = dispatcher;
        dispatcher.Bind(this);
        _chrData = CharacterData.Load();
        Object.ActiveSelf = false;
    }

    protected override void OnDestroyed() => Dispose();

    public void Dispose()
    {
        _dispatcher?.Unbind(this);
        _dispatcher = null;
    }

    [EventHandler(AvatarTrack.Event.DispActorName)]
    void SetDisp(EventParam param)
    {
        // `prevId` holds the shown id, or its negative once hidden, so the same performer can
        // appear again. With 5, 7, -5, -7 the name of 5 gives way to that of 7, -5 is ignored and
        // -7 hides it. An id of 0 does nothing.
        if (param.id > 0 && param.id != prevId)
        {
            m_Name.Value = MasterDataManager.I.FindPelloma(param.id)?.Name ?? "";
            // The event's own text goes before the caption from the character data.
            m_Caption.Value = string.IsNullOrEmpty(param.description)
                ? _chrData.Get(param.id)?.Caption ?? ""
                : param.description;
            Object.ActiveSelf = true;
            _setter.Set(string.Format(SpriteFormat, param.id));
            prevId = param.id;
        }
        else if (param.id < 0 && prevId == -param.id)
        {
            Object.ActiveSelf = false;
            prevId = param.id;
        }
    }
}
