/*
 * Carries out the command in a text's link: `DoAction` picks the branch by the prefix and hands on
 * what follows it to a page, the clipboard or the mail app, or asks the player first in a dialog.
 * The two news commands send a request to the server, and one of them opens its page only from
 * that request's success handler. Mail links are taken apart and built again with details of user
 * and device. The `Uri` helpers at the end stand apart from this and read an address's parts.
 */
using System.Net;
using Brevant.Net;

namespace Brevant;

/// <summary>The small commands behind links in texts, such as "browser:https://…" or "copy:…". Unknown ones do nothing.</summary>
public static class UrlUtil
{
    /// <summary>
    /// The colon belongs to each prefix, so "browser:" doesn't match "browserAndApi:…" and the
    /// order of the tests in `DoAction` is free.
    /// </summary>
    const string Browser = "browser:",
        BrowserAndApi = "browserAndApi:",
        Api = "api:",
        Copy = "copy:",
        Mail = "mailto:";

    /// <summary>
    /// `closeAction` runs for "goto:" only, and `content` matters only to "api:" and
    /// "browserAndApi:".
    /// </summary>
    public static void DoAction(string msg, Action? closeAction = null, NewsContent? content = null)
    {
        // The message goes on whole, since `OpenMail` keeps "mailto:" as the start of the address
        // it builds.
        if (msg.StartsWith(Mail))
            OpenMail(msg);
        else if (msg.StartsWith(Browser))
            OpenPage(msg[Browser.Length..]);
        else if (msg.StartsWith(BrowserAndApi))
            SendContentsAction(content, () => OpenPage(msg[BrowserAndApi.Length..]));
        else if (msg.StartsWith(Api))
            SendContentsAction(content, null);
        else if (msg.StartsWith("openStore:"))
            AppNativeUtil.LaunchMyselfMarket();
        else if (msg.StartsWith(Copy))
            Device.Clipboard = msg[Copy.Length..];
        else if (msg.StartsWith("clearCache:"))
            Ask(MessageId.CommonData.ClearCacheConfirmTitle, MessageId.CommonData.ClearCacheConfirmMsg, () =>
                AppGameSceneManager.Dispatch(AppGameScene.AbstractEvent.CacheClear)
            );
        else if (msg.StartsWith("title:"))
            UIManager.I.OpenYesNoDialog("", MessageId.CommonData.ReturnTitleConfirmMsg, AppGameScene.ReturnTitle);
        else if (msg.StartsWith("goto:"))
            closeAction?.Invoke();
        else if (msg.StartsWith("AppQuit:"))
            AskToQuit();
    }

    /// <summary>Texts come from outside: only pages of the web are opened. Without a browser the player reads the address.</summary>
    public static void OpenPage(string address)
    {
        // The message "PageNotOpened" must have a {0}, where the address goes.
        if (!Device.Open(address))
            UIManager.I.OpenOkDialog("", string.Format(MessageDataManager.I.GetMessage("PageNotOpened"), address));
    }

    static void SendContentsAction(NewsContent? content, Action? onSuccess)
    {
        // Without a news id nothing is sent and `onSuccess` never runs, so "browserAndApi:" opens
        // no page then.
        if (content?.NewsId is not { } id)
            return;
        var api = new NewsSendContentsActionApi { Param = { Id = id, ContentsAction = content.Action } };
        // Attached before the request starts, so that the answer finds its handler.
        api.OnSuccess += _ => onSuccess?.Invoke();
        NetworkManager.I.Request(api);
    }

    static void Ask(MessageId.CommonData title, MessageId.CommonData message, Action onYes) =>
        UIManager.I.OpenYesNoDialog(MessageDataManager.I.GetMessage(title), message, onYes);

    static void AskToQuit()
    {
        // `Ask` takes its texts from `MessageDataManager`; until the resources are initialised the
        // dialog uses the fixed texts below.
        if (ResourceManager.IsValid() && ResourceManager.I.Initialized)
            Ask(MessageId.CommonData.ConfirmTitle, MessageId.CommonData.AppQuitConfirmMsg, () => Device.Quit());
        else
            UIManager.I.OpenYesNoDialog("確認", "アプリを終了しますか？", () => Device.Quit());
    }

    /// <summary>Adds who writes, and from which device, for support.</summary>
    static void OpenMail(string msg)
    {
        // "mailto:a?subject=Hi&body=Yo" gives "mailto:a", "Hi" and "Yo". The subject must come
        // before the body; a missing part becomes "".
        var (address, rest) = Cut(msg, "?subject=");
        var (subject, body) = Cut(rest, "&body=");
        // Ends the subject, as in "Hi:42"; without user data nothing is added.
        var user = UserManager.IsValid() && UserManager.I.UserData is { } data ? ":" + data.Id : "";
        var footer =
            $"\n\n ※以下は削除しないで下さい\n {Device.System}\n アプリバージョン：{Device.Version}\n 機種情報：{Device.Model}";
        // Escaping keeps a "&" or a line break inside its part, so links must carry plain text:
        // "%20" would become "%2520".
        AppNativeUtil.OpenMail(
            $"{address}?subject={Uri.EscapeDataString(subject)}{user}&body={Uri.EscapeDataString(body + footer)}"
        );
    }

    static (string Before, string After) Cut(string text, string at)
    {
        // Cuts at the first match; without one the whole text comes back, with "" after it.
        var index = text.IndexOf(at, StringComparison.Ordinal);
        return index < 0 ? (text, "") : (text[..index], text[(index + at.Length)..]);
    }
}

/// <summary>
/// `GetSchemeParam` drops the scheme and its colon only, so "app:shop" gives "shop", while slashes
/// after the colon stay.
/// </summary>
public static class UriExtensions
{
    /// <summary>Returns the address without its scheme.</summary>
    public static string GetSchemeParam(this Uri uri) => uri.AbsoluteUri[(uri.Scheme.Length + 1)..];

    /// <summary>A key without "=" has no value; of a repeated one the last counts.</summary>
    public static Dictionary<string, string?> GetQueryParams(this Uri uri)
    {
        var result = new Dictionary<string, string?>();
        // Without a "?" the query is "", so the loop doesn't run and the result is an empty
        // dictionary.
        var query = uri.AbsoluteUri.IndexOf('?') is >= 0 and var start ? uri.AbsoluteUri[(start + 1)..] : "";
        foreach (var pair in query.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = pair.Split('=');
            // Decoded after the splits, so an escaped "&" or "=" stays in its value. "a=1&b&a=2"
            // gives a = "2" and b = null, while "a=" gives "".
            result[WebUtility.UrlDecode(parts[0])] = parts.Length > 1 ? WebUtility.UrlDecode(parts[1]) : null;
        }
        return result;
    }
}
