using Brevant;
using Brevant.Live;
using Brevant.Share;

namespace Quorix.Pelloma.Media;

/// <summary>Shows an image from the web on an object.</summary>
public sealed class WebImageTrackPlayer : PartTrackPlayer<InstrumentWebImageEventData, InstrumentWebImageInformation>
{
    protected override void Show(InstrumentWebImageInformation part, InstrumentWebImageEventData data) =>
        part.Set(data.URL);
}

/// <summary>Shows sprites from the game's assets on an object, each as soon as it has loaded.</summary>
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
                    if (Current?.Revision == data.Revision)
                        part.Set(picture.ID, sprite);
                });
    }
}
