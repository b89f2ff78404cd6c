using Quorix.Plugins;

namespace Brevant;

/// <summary>Pictures from the device, for all screens.</summary>
public class ImagePickerWrapper : Component
{
    ImagePicker m_ImagePicker;

    protected override void OnCreated()
    {
        var picker = new SceneObject("ImagePicker", Object);
        m_ImagePicker = picker.Add<ImagePicker>();
    }

    /// <summary>The picture belongs to the caller. A player who cancels calls nobody back unless `failed` is given.</summary>
    public void GetTextureFromCameraRoll(int maxSize, Action<Texture> success, Action? failed = null) =>
        m_ImagePicker.Open(maxSize, success, failed);

    /// <summary>Gives only the picture's pixels.</summary>
    public void GetTextureByteFromCameraRoll(int maxSize, Action<byte[]>? success, Action? failed = null) =>
        GetTextureBothFromCameraRoll(
            maxSize,
            (pixels, texture) =>
            {
                texture.Free();
                success?.Invoke(pixels);
            },
            failed
        );

    public void GetTextureBothFromCameraRoll(int maxSize, Action<byte[], Texture>? success, Action? failed = null) =>
        m_ImagePicker.Open(
            maxSize,
            texture =>
            {
                var pixels = new byte[texture.Width * texture.Height * 4];
                texture.ReadPixels(pixels);
                success?.Invoke(pixels, texture);
            },
            failed
        );
}
