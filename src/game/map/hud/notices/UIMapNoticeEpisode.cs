/*
 * Adds to the sliding banner a thumbnail whose path comes from the numbers in the notification.
 */
using System.Globalization;
using Brevant;
using Quorix;

/// <summary>Tells that a side story can be read.</summary>
public class UIMapNoticeEpisode : UIMapNoticeBase
{
    const string SideEpisodeThumbPathFormat = "Textures/Mission/Episode/Thumbnail/Sub/{0}";

    ImageBundleHelper m_EpisodeThumbHelper;

    public static UIMapNoticeEpisode Initialize(SceneObject banner, BaseParam param, Future<bool>? future)
    {
        var view = banner.Get<UIMapNoticeEpisode>()!;
        view.Setup(param, future);
        // `Params` must hold two numbers: 12 and 3 load the picture "3" from the folder ending in
        // "Sub/12".
        var folder = string.Format(CultureInfo.InvariantCulture, SideEpisodeThumbPathFormat, param.Notify.Params[0]);
        view.m_EpisodeThumbHelper.Load(folder, param.Notify.Params[1].ToString(CultureInfo.InvariantCulture));
        return view;
    }
}
