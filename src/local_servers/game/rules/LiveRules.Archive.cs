/*
 * Lists past lives and opens them for replay. An archive has no id of its own: it shares the
 * live's, which is also the key of the saved UserLiveArchive. Show builds on the same Find and
 * DataSet as joining a live.
 */
using Brevant.Net;

namespace LocalServers.Game;

// Lives that can be seen again.
static partial class LiveRules
{
    static void AddArchiveTo(Rules rules)
    {
        rules.Add<LiveArchiveListRequest, LiveArchiveListResponse>(
            (call, _, answer) =>
            {
                // Tells the programme which lives this user has joined, by the visits that Join
                // saved.
                var watched = call.All<Visit>().Select(visit => visit.LiveId).ToHashSet();
                answer.LiveArchiveList = Array.ConvertAll(call.Server.Programme.Past(call.Now, watched), Archive);
                answer.UserLiveArchiveList = [.. call.All<UserLiveArchive>()];
            }
        );
        rules.Add<LiveArchiveShowRequest, LiveArchiveShowResponse>(Show);
    }

    /// <summary>
    /// Needs both schedule times to be set. PlayTime is their distance in milliseconds: half an
    /// hour gives 1800000.
    /// </summary>
    static LiveArchive Archive(LiveForUser live) =>
        new()
        {
            LiveArchiveId = live.Id,
            Live = live,
            Title = live.Title,
            Description = live.Description,
            PellomaId = live.PellomaId,
            PellomaIds = live.PellomaIds,
            ThumbnailId = live.ThumbnailId,
            ThumbnailPath = "",
            AssetPath = "",
            TagInfos = live.TagInfos,
            CostItem = live.CostItem,
            PlayTime = (long)(live.OnAirScheduleEndAt - live.OnAirScheduleStartAt)!.Value.TotalMilliseconds,
            EndAt = live.OnAirScheduleEndAt!.Value + Programme.ArchiveTime,
        };

    static void Show(Call call, LiveArchiveShowRequest request, LiveArchiveShowResponse answer)
    {
        var live = Find(call, request.LiveArchiveId);
        // After isn't enough: only Finish opens the archive.
        if (live.State != LiveStatusState.Finish)
            throw new Refusal(ErrorType.Notification, "このアーカイブは、まだできていません。");
        // Must come before the save below, which would make each replay look like a repeated one
        // and leave the medal uncounted.
        if (call.Find<UserLiveArchive>(live.Id.ToString()) is null)
            Medals.Count(call, live, Medals.Deed.Archive, 1);
        call.Save(
            new UserLiveArchive
            {
                LiveArchiveId = live.Id,
                Unlocked = true,
                PlayExpiredAt = live.OnAirScheduleEndAt!.Value + Programme.ArchiveTime,
            },
            live.Id.ToString()
        );
        answer.LiveDataSet = DataSet(call, live);
        answer.LiveDataSet.LiveType = LiveType.Cdn;
        answer.LiveInitialize = answer.LiveDataSet.LiveInitialize;
    }
}
