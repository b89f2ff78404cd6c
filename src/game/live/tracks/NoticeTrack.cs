/*
 * Asks the shared notice UI at each sync to show the text or to hide, and does nothing while there
 * is no such UI.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>A line for all viewers.</summary>
public class NoticeTrack : TrackBase<NoticeTrackInfo>
{
    protected override void OnInitialize(NoticeTrackInfo info) { }

    protected override void OnSync(NoticeTrackInfo info)
    {
        if (info.IsActive)
            UIManager.I.LiveNotice?.RequestShow(info.Text);
        else
            UIManager.I.LiveNotice?.RequestHide();
    }
}
