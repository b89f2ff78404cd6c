using Brevant.Share;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

public static class ThrowGiftUtil
{
    public const string GiftPath = "Live/Track/Objects/{0:D7}",
        GiftPreviewPath = "Live/Track/Preview/{0:D7}";

    /// <summary>Creates the model of a gift, as it stands on the stage or, with `preview`, as it looks before the throw. The connection indicator shows meanwhile.</summary>
    public static IFuture<SceneObject> CreateModel(int giftId, bool preview, Transform parent)
    {
        var busy = UIManager.I.Indicator?.ShowConnecting(true);
        return ResourceManager
            .I.Instantiate<SceneObject>(string.Format(preview ? GiftPreviewPath : GiftPath, giftId), parent)
            .ObserveSuccess(gift => gift.GetInChildren<UserNameTextMeshInformation>()?.Set(TalkUtil.GetUserName()))
            .ObserveSuccess(HoldStill)
            .ObserveComplete(() => busy?.Dispose());
    }

    /// <summary>A gift that has bodies doesn't fall: it is held, or stands where it was put.</summary>
    public static void HoldStill(SceneObject gift)
    {
        foreach (var body in gift.GetAllInChildren<Body>(inactiveToo: true))
        {
            body.IsKinematic = true;
            body.UsesGravity = false;
        }
    }

    /// <summary>Makes a gift so large in its parent, with its middle so high, whatever size it has on the stage. What has no meshes stays as it is.</summary>
    public static void Fit(SceneObject model, float size, float height)
    {
        if (SceneObjectCalcUtility.GetMeshBounds(model, null, useScale: false) is not { } bounds)
            return;
        var largest = Math.Max(bounds.Size.Y, new Vector2(bounds.Size.X, bounds.Size.Z).Length());
        if (largest <= 0)
            return;
        var scale = size / largest;
        model.Transform.LocalScale = new Vector3(scale);
        model.Transform.LocalPosition = new Vector3(
            0,
            height - (bounds.Center.Y - model.Transform.Position.Y) * scale,
            0
        );
    }
}
