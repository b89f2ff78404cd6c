/*
 * Shows what SingService sends through the Dispatcher: the lyric line, and a title that is either
 * a picture or words. Pictures are downloaded ahead as futures, and DisplayTitle waits for the one
 * it needs. That wait runs as a coroutine, which a newer title or a clear must stop first.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live.Service;

/// <summary>The line that is sung, and the song's title: a picture where there is one, else its words.</summary>
public class UISing : AppStackableUI<UISing.Param>
{
    public const string AssetPath = "UI/Sing/UISing";
    const string LyricFontBundle = "Font/FOT-MatisseProN-EB";

    Vector2 TitleSize = new(450, 50);
    Text m_Lyric,
        m_TitleText;
    Image m_TitlePlate;
    SongTitleUI m_SongTitleUI;

    /// <summary>
    /// One future for each address, in the same order; its value is null when the download failed.
    /// The array itself is null until LoadTitles runs.
    /// </summary>
    Future<Sprite?>[]? m_TitleSprites;
    RunningTask? m_DisplayTitleCoroutine;

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;
    }

    public override bool GetMultiTouchBlockSetting() => false;

    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(Param? param)
    {
        // Bound before the font loads, so events can arrive while the opening still waits.
        param!.Dispatcher.Bind(this);
        m_Lyric.Value = "";
        m_TitlePlate.Object.ActiveSelf = m_SongTitleUI.Object.ActiveSelf = false;
        // Only some servers have it.
        if (!ResourceManager.I.IsListed(LyricFontBundle))
            yield break;
        var font = ResourceManager.I.Load<Font>(LyricFontBundle).AddOwner(this).ManualHandling();
        yield return font.WaitForCompletion();
        if (font.Value is not null)
            m_Lyric.Font = font.Value;
    }

    protected override void OnDestroyed()
    {
        // ObserveSuccess also reaches downloads that finish after the UI is gone, so their sprites
        // are disposed too.
        foreach (var title in m_TitleSprites ?? [])
            title.ObserveSuccess(sprite => sprite?.Dispose());
    }

    [EventHandler(SingService.Event.ChangeLyric)]
    void OnChangeLyric(LyricMediaData lyric) => m_Lyric.Value = lyric.CurrentLyric ?? "";

    [EventHandler(SingService.Event.ClearLyric)]
    void OnClearLyric()
    {
        // Stopped first, or a coroutine still waiting for its picture would show the old title
        // after the clear.
        m_DisplayTitleCoroutine?.Stop();
        HideTitle();
        m_Lyric.Value = "";
    }

    /// <summary>Loads the pictures of the titles, once.</summary>
    [EventHandler(SingService.Event.LoadTitleSprite)]
    void LoadTitles(string[] urls) => m_TitleSprites ??= Array.ConvertAll(urls, url =>
        {
            // A failed download succeeds with null instead of failing, so DisplayTitle stops
            // waiting and falls back to words.
            var title = new Future<Sprite?>();
            WebRequestImage.DownloadSprite(this, url, TitleSize.X, TitleSize.Y, title.Success, () =>
                title.Success(null)
            );
            return title;
        });

    [EventHandler(SingService.Event.DisplayTitle)]
    void OnDisplayTitle(SongData song)
    {
        m_TitleText.Value = song.Title;
        m_DisplayTitleCoroutine?.Stop();
        m_DisplayTitleCoroutine = Run(DisplayTitle(song.TrackNumber));
    }

    IEnumerator DisplayTitle(int number)
    {
        m_TitlePlate.Object.ActiveSelf = false;
        // With two pictures, numbers 0 and 1 find one; 2 gives null and leads to the words without
        // a wait.
        var title = m_TitleSprites?.ElementAtOrDefault(number);
        if (title is not null)
            yield return title;
        if (title?.Value is { } sprite)
            m_SongTitleUI.PlayIn(sprite);
        else
            m_TitlePlate.Object.ActiveSelf = true;
    }

    [EventHandler(SingService.Event.HideTitle)]
    void HideTitle()
    {
        // PlayOut only starts the motion; SongTitleUI switches itself off at its end.
        if (m_SongTitleUI.Object.Active)
            m_SongTitleUI.PlayOut();
        m_TitlePlate.Object.ActiveSelf = false;
    }
}
