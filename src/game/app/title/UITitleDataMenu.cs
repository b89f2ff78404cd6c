/*
 * Offers to clear the resource cache, to download all resources, or to clear the map cache. OpenUI
 * pushes the page with an OnBack that pops the same stacker, and the back button and back key both
 * use it.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

public class UITitleDataMenuParam : UIStacker.DefaultParam
{
    public required Action OnBack;

    public static void OpenUI(UIStacker stacker) =>
        stacker.Push<UITitleDataMenu>(
            UITitleDataMenu.AssetPath,
            new UITitleDataMenuParam { OnBack = () => stacker.Pop() }
        );
}

/// <summary>What the game has downloaded: to clear, or to fetch in one go.</summary>
public class UITitleDataMenu : AppStackableUI<UITitleDataMenuParam>
{
    public const string AssetPath = "UI/UITitleDataMenu";

    Action m_OnBack;

    protected override IEnumerator OnOpen(UITitleDataMenuParam? param)
    {
        m_OnBack = param!.OnBack;
        yield break;
    }

    public void OnClickClearResourceCache() => UrlUtil.DoAction("clearCache:");

    /// <summary>
    /// Pushed on the stacker that holds this menu, so the menu shows again when the download page
    /// pops.
    /// </summary>
    public void OnClickDownloadResources() => UITitleDataMenuDownloadResourcesParam.OpenUI(Stacker);

    public void OnClickClearMapCache() =>
        UIManager.I.OpenYesNoDialog(
            MessageDataManager.I.GetMessage(MessageId.CommonData.ClearMapCacheConfirmTitle),
            MessageId.CommonData.ClearMapCacheConfirmMsg,
            () =>
            {
                // Reached after yes alone; the completion message follows the removal.
                GoogleMapManager.RemoveCache();
                UIManager.I.OpenOkDialog("", MessageId.CommonData.ClearMapCacheCompleteMsg);
            }
        );

    public void OnPushBackButton() => m_OnBack();

    protected override void OnBackKey() => OnPushBackButton();
}
