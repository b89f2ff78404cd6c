/*
 * Loads the picture of a news sign and puts it on the sign's board. Leave only starts the
 * animation; the object is destroyed when that animation raises OnHide. Setup leaves Data unset,
 * and MapInformationSpotManager assigns it in OnPlaced.
 */
using Brevant;
using Brevant.Net;

/// <summary>A sign with a picture of some news, which exists until the news expires.</summary>
public class MapInformationSpot : Component
{
    const string PicturePath = "Textures/Map/Campaign/",
        PictureName = "Event_Flip_{0:D2}";

    [NonSerialized]
    public InformationSpot Data;

    public void Setup(InformationSpot data)
    {
        Object
            .GetOrAdd<AnimEventReceiver>()
            .SetTrigger(name =>
            {
                if (name == "OnHide")
                    Object.Destroy();
            });
        // The asset id is padded to two digits: 7 loads Event_Flip_07.
        var picture = ResourceManager.I.Load<Sprite>(PicturePath + string.Format(PictureName, data.AssetId));
        picture.IgnoreError();
        picture
            .AddOwner(Object)
            .ObserveSuccess(sprite =>
            {
                if (!IsDestroyed && Object.GetInChildren<SpriteRenderer>() is { } board)
                    board.Sprite = sprite;
            });
    }

    /// <summary>Removes the sign with an animation.</summary>
    public void Leave()
    {
        // Goes first, so that a disappearing sign can't be entered again.
        Object.GetInChildren<MapTouch>(inactiveToo: true)!.RemoveSelf();
        Object.Get<Animator>()!.SetTrigger("Disappear");
    }
}
