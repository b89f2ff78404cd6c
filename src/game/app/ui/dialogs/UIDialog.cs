/*
 * Fills two kinds of dialog on top of `UIDialogBase`: one picks its header and title by the type
 * of its parameter, the other shows a picture. Both do their own part in `OnOpen` first and then
 * hand the same parameter to the base, which fills the texts and wires the buttons. The parameter
 * must not be null, although its type allows it.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The standard dialog, with the face of who speaks.</summary>
public class UIDialog : UIDialogBase
{
    public const string AssetPath = "UI/UIDialog";

    Image m_BackGround;
    SceneObject? m_HeaderNormal;
    SceneObject? m_HeaderError;
    Image[] m_PellomaHeaders;
    Image m_NormalHeaderImage;
    Image m_RoidHeaderImage;
    Text m_TitlePellomaHeader;
    Text m_TitlePellomaHeaderError;
    Row? m_MessageLayoutGroup;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionAnimator>();

    protected override IEnumerator OnOpen(DialogParam? param)
    {
        m_BackGround.Color = m_BackGround.Color.WithAlpha(param!.BgAlpha);
        var error = param as ErrorDialogParam;
        m_HeaderNormal?.ActiveSelf = error is null;
        m_HeaderError?.ActiveSelf = error is not null;
        // A `RoidDialogParam` is no error, so the normal header stays on and only the picture
        // changes: this one shows and the normal one hides.
        m_RoidHeaderImage.Object.ActiveSelf = param is RoidDialogParam;
        m_NormalHeaderImage.Object.ActiveSelf = error is null && param is not RoidDialogParam;
        if (error?.HeaderType == ErrorDialogParam.HeaderViewType.Pelloma)
            Performer(error.PellomaId).Object.ActiveSelf = true;

        var title = string.IsNullOrEmpty(param.Title)
            ? MessageDataManager.I.GetMessage(MessageId.CommonData.ConfirmTitle)
            : param.Title;
        m_TitlePellomaHeader.Value = m_TitlePellomaHeaderError.Value = title;
        m_TitlePellomaHeader.Object.ActiveSelf = error is null;
        m_TitlePellomaHeaderError.Object.ActiveSelf = error is not null;

        // The base writes the message and notes, so the layout can only be computed after it has
        // finished.
        yield return base.OnOpen(param);
        m_MessageLayoutGroup?.Box.LayOutNow();
    }

    /// <summary>Returns a performer's picture, or any other when there is none with this number.</summary>
    Image Performer(int pellomaId)
    {
        // Numbers begin at 1: with five pictures, 5 gives index 4, while 0 or 6 falls outside and
        // draws one at random.
        var index = pellomaId - 1;
        return m_PellomaHeaders[
            index >= 0 && index < m_PellomaHeaders.Length ? index : Dice.Random.Next(m_PellomaHeaders.Length)
        ];
    }
}

/// <summary>A picture and a message.</summary>
public class UIImageDialog : UIDialogBase
{
    public const string AssetPath = "UI/UIImageDialog";

    Image m_Image;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(DialogParam? param)
    {
        var image = (ImageDialogParam)param!;
        if (image.Sprite is not null)
            m_Image.Sprite = image.Sprite;
        if (image.SetNativeSize)
            m_Image.UseSpriteSize();
        // Multiplies the size that stands now, so it must come after `UseSpriteSize`, which would
        // overwrite the scaled size.
        m_Image.Box.Size *= image.Scale;
        SoundManager.I.PlaySe(SoundId.SE.NoticePopupWindow);
        return base.OnOpen(param);
    }
}
