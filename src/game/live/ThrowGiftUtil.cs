using Quorix;

namespace Brevant;

public static class ThrowGiftUtil
{
    const string PreviewPath = "Live/Track/Preview/{0:D7}",
        ObjectPath = "Live/Track/Objects/{0:D7}";

    /// The model of a gift, as it stands on the stage or, with `preview`, as it is shown before.
    public static IFuture<SceneObject> CreateModel(int giftId, bool preview, Transform parent) =>
        ResourceManager.I.Instantiate<SceneObject>(string.Format(preview ? PreviewPath : ObjectPath, giftId), parent);
}
