/*
 * Shows a picture loaded from a bundle, with a text that stays hidden until the picture is there.
 * The close button and the back key both call OnBack, if one was given.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

public class UILinkVRComingSoonDialogParam : UIStacker.DefaultParam
{
    public Action? OnBack;
}

/// <summary>Takes the place of the VR link as long as there is no program for VR.</summary>
public class UILinkVRComingSoonDialog : AppStackableUI<UILinkVRComingSoonDialogParam>
{
    public const string AssetPath = "UI/UILinkVRComingSoonDialog";
    const string TextureAssetPath = "Textures/VR/App/tips_VR_Comingsoon";

    ImageBundleHelper m_ImageHelper;
    SceneObject m_TextRoot;
    Action? m_OnBack;

    protected override IEnumerator OnOpen(UILinkVRComingSoonDialogParam? param)
    {
        m_OnBack = param!.OnBack;
        m_TextRoot.ActiveSelf = false;
        // Set before Load, so that a picture which is ready at once still brings up the text.
        m_ImageHelper.SetOnLoadedAction(() => m_TextRoot.ActiveSelf = true);
        m_ImageHelper.Load(TextureAssetPath);
        yield break;
    }

    public void OnClickClose() => m_OnBack?.Invoke();

    protected override void OnBackKey() => OnClickClose();
}
