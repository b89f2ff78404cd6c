/*
 * Downloads the bundles that are missing after asking the player. OnShow starts the Download
 * coroutine, which asks, loads and reports the outcome in a dialog. Back and escape are refused,
 * so the page closes through m_OnBack: at once if nothing can be asked or the player cancels, else
 * when the last dialog is closed.
 */
using System.Collections;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

public class UITitleDataMenuDownloadResourcesParam : UIStacker.DefaultParam
{
    public required Action OnBack;

    public static void OpenUI(UIStacker stacker) =>
        stacker.Push<UITitleDataMenuDownloadResources>(
            UITitleDataMenuDownloadResources.AssetPath,
            new UITitleDataMenuDownloadResourcesParam { OnBack = () => stacker.Pop() }
        );
}

/// <summary>Fetches everything that is missing. It closes by itself.</summary>
public class UITitleDataMenuDownloadResources : AppStackableUI<UITitleDataMenuDownloadResourcesParam>
{
    public const string AssetPath = "UI/UITitleDataMenuDownloadResources";

    SceneObject m_PleaseWait;
    Action m_OnBack;

    protected override bool CanEscape() => false;

    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(UITitleDataMenuDownloadResourcesParam? param)
    {
        m_OnBack = param!.OnBack;
        m_PleaseWait.ActiveSelf = false;
        yield break;
    }

    protected override IEnumerator OnShow()
    {
        // Lets the base finish showing the page before the question opens on it.
        yield return base.OnShow();
        Run(Download());
    }

    IEnumerator Download()
    {
        // The order matters: the instance is touched after IsValid, and the names are read after
        // initialization. If any test fails, the page closes without a word.
        if (
            !ResourceManager.IsValid()
            || !ResourceManager.I.Initialized
            || ResourceManager.I.GetBundleNames() is not { } names
        )
        {
            m_OnBack();
            yield break;
        }
        var downloader = ResourceManager.I.PreDownloader;
        var answer = downloader.PreDownloadConfirm(names, out _, cancelable: true, isAllPreDownload: true);
        // The answer's Value is read below, so it must be complete first.
        yield return answer.WaitForCompletion();
        if (answer.Value == PreDownloader.Result.Cancel)
        {
            m_OnBack();
            yield break;
        }
        // An answer that is neither Cancel nor Download skips the loading and gets the other
        // closing message.
        if (answer.Value == PreDownloader.Result.Download)
        {
            m_PleaseWait.ActiveSelf = true;
            yield return downloader.PreDownloadImpl(names).WaitForCompletion();
            m_PleaseWait.ActiveSelf = false;
        }
        UIManager.I.OpenOkDialog(
            "",
            answer.Value == PreDownloader.Result.Download
                ? MessageId.CommonData.PreDownloadResultDownloadDialogMessage
                : MessageId.CommonData.PreDownloadResultNotDownloadDialogMessage,
            m_OnBack
        );
    }
}
