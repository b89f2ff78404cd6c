using Brevant.Net;

namespace Brevant;

/// Which live is shown, and from where.
public class LiveInfo(
    LiveController.LiveType liveType,
    ILiveInfoData liveData,
    LiveDataSet? dataSet = null,
    long startTick = -1
)
{
    public LiveController.LiveType LiveType => liveType;
    public ILiveInfoData LiveData => liveData;
    public LiveDataSet? DataSet => dataSet;

    /// Milliseconds of the live's own time; -1 when it isn't set.
    public long StartTick => startTick;

    /// A performer's message that brings presents.
    public bool IsAGiftWithPresent => liveType == LiveController.LiveType.Gift && dataSet?.IsExistPresents == true;
}

/// A new user's first lives, one after another.
public class OpeningLiveParam
{
    public class OpLiveSet
    {
        public required LiveDataSet LiveDataSet;
        public long StartTick;
        public int PellomaId;
        public int[] PellomaIds = [];
    }

    public required OpLiveSet[] OpLiveSetList;
}
