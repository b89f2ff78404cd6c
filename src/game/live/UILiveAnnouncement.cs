/*
 * Downloads the picture of each trailer, drops the trailers without one, and shows the rest as
 * pages of a scroll dialog. CreateParam carries the trailers, the dispatcher and the close action
 * into OnOpen, which waits for the downloads before the base dialog opens. From then on m_Sprites
 * and the param's Trailers share one index, which OnVisible uses to fill a page and remembers for
 * OnClick.
 */
using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Shows the announcements after a live, page by page.</summary>
public class UILiveAnnouncementParam : ScrollDialogParam
{
    public IDispatcher Dispatcher { get; private set; }
    public Trailer[] Trailers { get; private set; } = [];

    public static UILiveAnnouncementParam CreateParam(
        string title,
        IDispatcher dispatcher,
        Trailer[] trailers,
        Action? onActionClose,
        bool canHideAnimation
    ) =>
        new()
        {
            DialogType = Type.Ok,
            Title = title,
            Dispatcher = dispatcher,
            Trailers = trailers,
            OnOKAction = onActionClose,
            canHideAnimation = canHideAnimation,
        };

    /// <summary>Replaces the list of trailers that are shown.</summary>
    public void SetTrailers(Trailer[] trailers)
    {
        Trailers = trailers;
        // One ImageInfo for each trailer keeps the base dialog's list of images as long as
        // Trailers.
        ImgInfos = Array.ConvertAll(trailers, _ => new UIScrollDialog.ImageInfo());
    }
}

/// <summary>A page may lead out of the live at once.</summary>
public class UILiveAnnouncement : UIScrollDialog
{
    public const string UILiveAnnouncementAssetPath = "UI/UILiveAnnouncement";

    /// <summary>One for each way that a page may lead, from `GoToMap` on.</summary>
    Button[] m_Buttons = [];

    [NonSerialized]
    UILiveAnnouncementParam m_AnnouncementParam;

    [NonSerialized]
    Sprite[] m_Sprites = [];
    int m_Page;

    /// <summary>Pages whose pictures can't be loaded are left out.</summary>
    protected override IEnumerator OnOpen(DialogParam? param)
    {
        m_AnnouncementParam = (UILiveAnnouncementParam)param!;
        var trailers = m_AnnouncementParam.Trailers;
        var sprites = new Sprite?[trailers.Length];
        // Counts the downloads still open. Success and failure both lower it, so a picture that
        // fails doesn't hold up the others.
        var left = trailers.Length;
        for (var i = 0; i < trailers.Length; i++)
        {
            // The callbacks run later and need their own copy: a for loop has one shared i, which
            // equals trailers.Length once the loop is over.
            var page = i;
            WebRequestImage.DownloadTexture2D(
                this,
                trailers[page].Path,
                texture =>
                {
                    sprites[page] = Sprite.Create(
                        texture,
                        new Rect(0, 0, texture.Width, texture.Height),
                        new Vector2(0.5f, 0.5f)
                    );
                    left--;
                },
                () => left--
            );
        }
        yield return WaitFor.Until(() => left == 0);
        m_Sprites = [.. sprites.OfType<Sprite>()];
        // Filters by the unfiltered sprites array, so trailers and m_Sprites lose the same places.
        // If the second of three pictures fails, index 1 means the third trailer in both.
        m_AnnouncementParam.SetTrailers([.. trailers.Where((_, i) => sprites[i] is not null)]);
        // Also true for an empty list of trailers, where the wait above ends at once. The close
        // action then runs without a tap, and the base dialog isn't opened.
        if (m_Sprites.Length == 0)
        {
            m_AnnouncementParam.OnOKAction?.Invoke();
            yield break;
        }
        foreach (var button in m_Buttons)
            button.Clicked += OnClick;
        yield return base.OnOpen(param);
    }

    protected override void OnVisible(int index, Image image)
    {
        // OnClick reads this page, so it has to follow each change of the visible one.
        m_Page = index;
        image.Object.Get<ImageBundleHelper>()!.Replace(m_Sprites[index]);
        // The button at index i stands for the action with the value i + 2: an action of 3 shows
        // only m_Buttons[1], and an action below 2 shows none.
        for (var i = 0; i < m_Buttons.Length; i++)
            m_Buttons[i].Object.ActiveSelf = (int)m_AnnouncementParam.Trailers[index].ActionType == i + 2;
        base.OnVisible(index, image);
    }

    void OnClick()
    {
        if (m_AnnouncementParam.Trailers[m_Page].ActionType == TrailerActionType.GoToMap)
            m_AnnouncementParam.Dispatcher.Dispatch(LiveScene.ReceiveEvent.ExitToMap);
    }
}
