/*
 * Shows the synopsis one page at a time, with m_SelectIndex as the current page. OnOpen loads the
 * voices, applies the colours and title and shows the first page. Buttons, taps and pulls all end
 * in Turn, which moves the index and calls UpdatePage to refresh buttons and picture and report
 * the page. The OK button only calls OnOk.
 */
using System.Collections;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The pages of a story so far: buttons, a tap on the picture or a pull upwards turn them, and the last one closes.</summary>
public class UIEventSynopsis : AppStackableUI<UIEventSynopsis.Param>
{
    public const string AssetPath = "UI/UIEventSynopsis";

    /// <summary>Units that a finger must pull.</summary>
    const float LeastPull = 100;

    public class Param : UIStacker.DefaultParam
    {
        public required EventSynopsis Synopsis { get; init; }
        public Action? OnOk { get; init; }
        public Action<int>? OnChangePage { get; init; }
    }

    ImageBundleHelper m_Bg,
        m_Image;
    Image m_Side,
        m_Dot;
    Text m_Title;
    Button m_UpButton,
        m_DownButton,
        m_OKButton;
    UIPageFocus m_PageFocus;
    UIDragThreshold m_Drag;
    /// <summary>
    /// Turn does not check the range: the up and down buttons are hidden at the ends, and the tap
    /// and pull handlers compare first.
    /// </summary>
    int m_SelectIndex;

    string[] Pages => m_Param.Synopsis.ImagePaths;

    protected override IEnumerator OnOpen(Param? param)
    {
        var synopsis = m_Param.Synopsis;
        // Waited for before UpdatePage, so the voices have been requested and awaited when
        // OnChangePage first reports page 0.
        yield return SoundManager.I.LoadVoices(synopsis.VoiceNames).WaitForCompletion();
        if (synopsis.BgPath != "")
            m_Bg.Load(synopsis.BgPath);
        m_Side.Color = synopsis.SideColor;
        m_Dot.Color = synopsis.DotColor;
        m_Title.Color = synopsis.TitleColor;
        m_Title.Value = synopsis.TitleText;
        m_Drag.Setup(isSideways => m_PageFocus.Clear(), Pull, EndPull);
        UpdatePage();
    }

    void UpdatePage()
    {
        // Of 3 pages, 0 and 1 offer the down button and 2 offers OK. With no pages, 0 >= -1 holds,
        // so OK shows and no picture is loaded.
        var isLast = m_SelectIndex >= Pages.Length - 1;
        m_UpButton.Object.ActiveSelf = m_SelectIndex > 0;
        m_OKButton.Object.ActiveSelf = isLast;
        m_DownButton.Object.ActiveSelf = !isLast;
        if (m_SelectIndex < Pages.Length)
            m_Image.Load(Pages[m_SelectIndex]);
        m_Param.OnChangePage?.Invoke(m_SelectIndex);
    }

    void OnClickUp() => Turn(-1);

    void OnClickDown() => Turn(1);

    void OnClickImage()
    {
        if (m_SelectIndex < Pages.Length - 1)
            TurnWithSound(1);
    }

    void OnClickOk() => m_Param.OnOk?.Invoke();

    void Turn(int pages)
    {
        m_PageFocus.Focus(-pages, 0);
        m_SelectIndex += pages;
        UpdatePage();
    }

    void TurnWithSound(int pages)
    {
        SoundManager.I.PlaySe(SoundId.SE.NoticePopupSlide);
        Turn(pages);
    }

    void Pull(bool isSideways, float way)
    {
        if (!isSideways)
            m_PageFocus.Box.Anchored += new Vector2(0, way);
    }

    void EndPull(bool isSideways, float way)
    {
        if (isSideways)
            return;
        // A pull of 130 on the first of 3 pages turns to the second. Exactly 100, or -130 on the
        // first page, keeps the page and ends in Focus(0).
        if (way > LeastPull && m_SelectIndex < Pages.Length - 1)
            TurnWithSound(1);
        else if (way < -LeastPull && m_SelectIndex > 0)
            TurnWithSound(-1);
        else
            m_PageFocus.Focus(0);
    }

    /// <summary>The back key does nothing: the page is read to its end.</summary>
    protected override void OnBackKey() { }
}
