/*
 * Draws the photo through a camera into a render texture, cuts a square from it and sends that,
 * made smaller, to the edit dialog. OnOpen sets up camera and texture, OnClickDecide cuts and
 * sends, and both deciding and cancelling end in a pop. OnDestroyed then frees what is left, the
 * photo included.
 */
using System.Collections;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The player moves and zooms his photo below a square, which becomes his picture.</summary>
public class UIIconPicker : AppStackableUI<UIIconPicker.Param>
{
    public const string AssetPath = "UI/UIIconPicker";
    const int IconSize = 256;
    const int Resolution = 1024;

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;

        /// <summary>The picture to cut; the screen frees it.</summary>
        public required Texture Texture;
    }

    Picture m_RawImage;
    Box m_Mask;
    IconPickerCamera m_CameraTemplate;

    [NonSerialized]
    IconPickerCamera? m_Camera;

    [NonSerialized]
    RenderTexture? m_RenderTexture;

    int m_trimSize;
    bool m_AllowedManyTouches;

    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(Param? param)
    {
        // One value for both sides: a square as wide as the stacker's box.
        m_Mask.Size = new Vector2(Stacker.Box.Size.X);
        var aspect = Screen.Width / Screen.Height;
        // The longer side gets the full Resolution and the shape follows the screen: an aspect of
        // 0.5 gives 512 by 1024, an aspect of 2 gives 1024 by 512. The shorter side, here 512, is
        // the largest square that fits and becomes m_trimSize.
        m_RenderTexture =
            aspect < 1
                ? new RenderTexture((int)(Resolution * aspect), Resolution, depth: false)
                : new RenderTexture(Resolution, (int)(Resolution / aspect), depth: false);
        m_trimSize = Math.Min(m_RenderTexture.Width, m_RenderTexture.Height);
        m_Camera = m_CameraTemplate.Copy();
        m_Camera.Initialize(m_Param.Texture, m_RenderTexture);
        m_RawImage.Texture = m_RenderTexture;
        yield break;
    }

    protected override IEnumerator OnShow()
    {
        // Kept so that OnHide can restore the setting as it was; zooming with two fingers needs it
        // on meanwhile.
        m_AllowedManyTouches = Input.AllowsManyTouches;
        Input.AllowsManyTouches = true;
        yield break;
    }

    protected override IEnumerator OnHide()
    {
        Input.AllowsManyTouches = m_AllowedManyTouches;
        yield break;
    }

    protected override void OnDestroyed()
    {
        if (m_Camera.Exists())
            m_Camera.Object.Destroy();
        m_RenderTexture?.Free();
        // The only place where the photo is freed, whichever way the screen was closed.
        m_Param?.Texture.Free();
    }

    public void OnClickDecide()
    {
        var square = m_Camera!.GenerateTexture(m_trimSize);
        var icon = TrimingColor(square);
        square.Free();
        m_Param.Dispatcher.Dispatch(
            UIProfileEditDialog.ReceiveEvent.UserIconCapture,
            new UIProfileEditDialog.UserIconCaptureParam { Texture = icon, IsUploadPicture = true }
        );
        // Freed right after the dispatch, so the receiver may use the icon only during the event.
        icon.Free();
        OnClickClose();
    }

    public void OnClickClose() => Stacker.Pop();

    protected override void OnBackKey() => OnClickClose();

    static Texture TrimingColor(Texture square)
    {
        // Takes the nearest source pixel for each target pixel, four bytes at a time, without
        // blending. With a square of 512 the step is 2, so row 3, column 5 is read from row 6,
        // column 10: byte 12328 goes to byte 3092. The source must be square, because its width
        // serves for both directions.
        var (size, step) = (square.Width, square.Width / (float)IconSize);
        var from = new byte[size * size * 4];
        var to = new byte[IconSize * IconSize * 4];
        square.ReadPixels(from);
        for (var row = 0; row < IconSize; row++)
        for (var column = 0; column < IconSize; column++)
            from.AsSpan(((int)(step * row) * size + (int)(step * column)) * 4, 4)
                .CopyTo(to.AsSpan((row * IconSize + column) * 4));
        var icon = Texture.Create(IconSize, IconSize);
        icon.WritePixels(to);
        return icon;
    }
}
