using Brevant;
using Brevant.Live;
using Brevant.Share;

namespace Quorix.Pelloma.Media;

/// A picture of the web on a thing.
public sealed class WebImageTrackPlayer : PartTrackPlayer<InstrumentWebImageEventData, InstrumentWebImageInformation>
{
    protected override void Show(InstrumentWebImageInformation part, InstrumentWebImageEventData data) =>
        part.Set(data.URL);
}

/// Pictures of the game's own on a thing, each on its place as soon as it has loaded.
public sealed class SpriteListTrackPlayer : PartTrackPlayer<InstrumentSpriteEventData, InstrumentSpriteInformation>
{
    protected override void Show(InstrumentSpriteInformation part, InstrumentSpriteEventData data)
    {
        foreach (var picture in data.SpriteList)
            ResourceManager
                .I.Load<Sprite>(picture.BundlePath)
                .AddOwner(part)
                .ObserveSuccess(sprite =>
                {
                    // A newer picture may have overtaken this one.
                    if (Current == data)
                        part.Set(picture.ID, sprite);
                });
    }
}
