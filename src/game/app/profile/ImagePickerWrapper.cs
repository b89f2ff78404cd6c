using Quorix.Plugins;

namespace Brevant;

/// Pictures from the device, for all screens.
public class ImagePickerWrapper : Component
{
    ImagePicker m_ImagePicker;

    protected override void OnCreated()
    {
        var picker = new SceneObject("ImagePicker", Object);
        m_ImagePicker = picker.Add<ImagePicker>();
    }

    /// The picture belongs to the caller. A player who cancels calls nobody back unless `failed` is given.
    public void GetTextureFromCameraRoll(int maxSize, Action<Texture> success, Action? failed = null) => m_ImagePicker.Open(maxSize, success, failed);
}
