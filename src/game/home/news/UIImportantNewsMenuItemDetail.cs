/*
 * Shows one piece of important news and reports to the server that it was opened. `OnOpen` fills
 * title, date and text, then sends the news id; the answer triggers the caller's `OnShow`. Leaving
 * goes through the caller's `OnBack`, so the screen doesn't pop itself.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIImportantNewsMenuItemDetailParam : UIStacker.DefaultParam
{
    public required ImportantNews m_importantNews;
    public required Action OnBack;

    /// <summary>Called once the server knows that the player has read it.</summary>
    public required Action OnShow;
}

/// <summary>Something that every player should know, to read.</summary>
public class UIImportantNewsMenuItemDetail : AppStackableUI<UIImportantNewsMenuItemDetailParam>
{
    public const string AssetPath = "UI/UIImportantNewsMenuItemDetail";

    Text m_textTitle;
    Text m_textDate;
    UINewsContentController m_controller;
#pragma warning disable CS0169 // content fills it, and the code needs it nowhere
    ScrollArea m_contentScrollRect;
#pragma warning restore CS0169

    protected override IEnumerator OnOpen(UIImportantNewsMenuItemDetailParam? param)
    {
        var news = m_Param.m_importantNews;
        m_textTitle.Value = news.Title;
        m_textDate.Value = UIImportantNewsMenuItem.DateText(news);
        // Builds the pools that `SetContent` draws its blocks from, so it has to come first.
        m_controller.Init();
        m_controller.SetContent(news.Contents, news.Version);
        NetworkManager.I.Request(new NewsImportantShowApi { Param = { Id = news.Id } }, _ => m_Param.OnShow());
        yield break;
    }

    protected override IEnumerator OnClose()
    {
        // Gives the blocks back to their pools and empties the list of shown ones.
        m_controller.Close();
        yield break;
    }

    public void OnClickBackButton() => m_Param.OnBack();

    protected override void OnBackKey() => OnClickBackButton();
}
