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
        Object.GetOrAdd<AnimEventReceiver>().SetTrigger(OnAnimEvent);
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

    void OnAnimEvent(string name)
    {
        if (name == "PlayHideSE")
            SoundManager.I.PlaySe(SoundId.SE.MapQuestIconDisappear);
        else if (name == "Hided")
            Object.Destroy();
    }

    /// <summary>Removes the sign with an animation.</summary>
    public void Leave()
    {
        Object.Get<Collider>()!.Enabled = false;
        Object.Get<Animator>()!.SetTrigger("Remove");
    }
}
