using Brevant.Net;

namespace Brevant;

/// <summary>Identifies the live that is shown, and its source.</summary>
public class LiveInfo(
    LiveController.LiveType liveType,
    ILiveInfoData liveData,
    LiveDataSet? dataSet = null,
    long startTick = -1,
    List<LiveArchiveInfo>? liveArchiveInfoList = null
)
{
    public LiveController.LiveType LiveType => liveType;
    public ILiveInfoData LiveData => liveData;

    /// <summary>The server's answer to the viewer's entry; null before it.</summary>
    public LiveDataSet? DataSet => dataSet;

    /// <summary>Milliseconds of the live's own time; -1 when it isn't set.</summary>
    public long StartTick { get; private set; } = startTick;

    /// <summary>The list from which an archive was chosen, to find the next one.</summary>
    public List<LiveArchiveInfo>? LiveArchiveInfoList => liveArchiveInfoList;

    public bool IsAGiftWithPresent => liveType == LiveController.LiveType.Gift && dataSet is { IsExistPresents: true };

    public LiveInfo(ILiveInfoData liveData)
        : this(LiveController.LiveType.Dorne, liveData) { }

    public void SetStartTick(long startTick) => StartTick = startTick;
}
