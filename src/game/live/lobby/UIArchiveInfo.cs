/*
 * Writes an archive's length as text, together with the saved watching position in the Confirm
 * layout, and fills a gauge with the share watched so far.
 */
namespace Brevant;

/// <summary>Shows the length of an archive, and how far the user has watched it.</summary>
public class UIArchiveInfo : Component
{
    const string ListPlayTimeFormat = "<color=#FFFFFF>{0}</color>",
        ConfirmPlayTimeFormat = "<color=#AAAAAA>{0} / </color><color=#FFFFFF>{1}</color>";

    public enum Type
    {
        List = 0,
        Confirm = 1,
    }

    Text m_PlayTime;
    Image m_PlayGauge;

    public void Initialize(Type type, LiveArchiveInfo info)
    {
        var archive = info.LiveArchive;
        var saved = SaveData.I.LiveArchive.GetArchiveInfo(archive.LiveArchiveId);
        m_PlayTime.Value =
            type == Type.List
                ? string.Format(ListPlayTimeFormat, archive.GetPlayTime())
                : string.Format(
                    ConfirmPlayTimeFormat,
                    info.IsWatched ? saved.GetSeekTime() : "未視聴",
                    archive.GetPlayTime()
                );
        // The cast keeps the fraction: 300 of 1200 seconds fill 0.25, where integer division would
        // give 0. An unwatched archive or one of length 0 gets an empty gauge, and nothing is
        // divided.
        m_PlayGauge.FillAmount =
            info.IsWatched && archive.PlayTimeSeconds > 0 ? (float)saved.SeekTimeSeconds / archive.PlayTimeSeconds : 0;
    }
}
