using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Keeps the costume and the accessory that each performer of the live wears on this device, and saves them for the live.</summary>
public sealed class OrnamentIdControl : IDisposable
{
    public enum Event
    {
        PutOnLocalCostume = 0,
        PutOnLocalAccessory = 1,
        PutOffLocalCostume = 2,
        PutOffLocalAccessory = 3,
    }

    public enum RecieveEvent
    {
        PutOn = 0,
        PutOff = 1,
    }

    /// <summary>`id` is that of an ornament or of a set, `ids` what belongs to its slot, `subIds` what comes with it.</summary>
    public class EventParam
    {
        public int pellomaId;
        public OrnamentType type;
        public int id;
        public int[]? ids;
        public int[]? subIds;
    }

    /// <summary>The ids of a performer's costume and accessory; 0 for none.</summary>
    public class WearId
    {
        public int costume;
        public int accessory;
    }

    readonly int liveId;
    readonly Dictionary<int, WearId> container = [];
    readonly HashSet<(int Ornament, int Performer)> m_PutOn = [];
    IDispatcher? dispatcher;
    bool m_isOrnamentLoad;

    /// <summary>The next change, which waits until the performer is dressed.</summary>
    EventParam? m_Next;

    public OrnamentIdControl(int liveId, IDispatcher dispatcher)
    {
        this.liveId = liveId;
        this.dispatcher = dispatcher;
        dispatcher.Bind(this);
        if (SaveData.IsValid())
            LoadSaveData();
    }

    public WearId? GetWearId(int pellomaId) => container.GetValueOrDefault(pellomaId);

    /// <summary>True once he has put it on her, which is paid for as long as the live goes on.</summary>
    public bool WasPutOn(int ornament, int pellomaId) => m_PutOn.Contains((ornament, pellomaId));

    public void LoadSaveData()
    {
        foreach (var info in SaveData.I.Live.GetOrnamentInfoList())
        {
            var worn = Worn(info.pellomaId);
            if (info.costume != 0)
                worn.costume = info.costume;
            if (info.accessory != 0)
                worn.accessory = info.accessory;
        }
    }

    /// <summary>While a performer is still being dressed it waits for that.</summary>
    [EventHandler(RecieveEvent.PutOn)]
    public void PutOn(EventParam param)
    {
        m_PutOn.Add((param.id, param.pellomaId));
        m_Next = m_isOrnamentLoad ? param : null;
        if (m_isOrnamentLoad)
            return;
        var worn = Worn(param.pellomaId);
        if (param.type == OrnamentType.Costume)
        {
            worn.costume = param.id;
            dispatcher!.Dispatch(Event.PutOnLocalCostume, param);
            SaveCostume(param.pellomaId, param.id, [.. param.ids ?? [], .. StillWorn(param)], param.subIds);
        }
        else
        {
            worn.accessory = param.id;
            dispatcher!.Dispatch(Event.PutOnLocalAccessory, param);
            SaveAccessory(param.pellomaId, param.id, param.ids);
        }
    }

    [EventHandler(RecieveEvent.PutOff)]
    public void PutOff(EventParam param)
    {
        if (GetWearId(param.pellomaId) is not { } worn)
            return;
        if (param.type == OrnamentType.Costume)
        {
            worn.costume = 0;
            dispatcher!.Dispatch(Event.PutOffLocalCostume, param.pellomaId);
            SaveCostume(param.pellomaId, 0, null, null);
        }
        else
        {
            worn.accessory = 0;
            dispatcher!.Dispatch(Event.PutOffLocalAccessory, param.pellomaId);
            SaveAccessory(param.pellomaId, 0, null);
        }
    }

    [EventHandler(UILiveGiftSelect.RecieveEvent.OrnamentLoadState)]
    public void OnOrnamentLoadState(bool isLoading)
    {
        m_isOrnamentLoad = isLoading;
        if (!isLoading && m_Next is { } next)
            PutOn(next);
    }

    public void Dispose()
    {
        dispatcher?.Unbind(this);
        dispatcher = null;
        container.Clear();
    }

    WearId Worn(int pellomaId)
    {
        if (!container.TryGetValue(pellomaId, out var worn))
            container[pellomaId] = worn = new WearId();
        return worn;
    }

    /// <summary>New hair doesn't take off an outfit, nor the other way round.</summary>
    IEnumerable<int> StillWorn(EventParam param) =>
        SaveData.IsValid() && (SaveData.I.Live.IsOpeningLive || SaveData.I.Live.LiveId == liveId)
            ? (SaveData.I.Live.GetOrnamentInfo(param.pellomaId)?.costumeIds ?? []).ExceptBy(
                (param.ids ?? []).Select(PartOf),
                PartOf
            )
            : [];

    static int PartOf(int costume) => ModelCombine.ConvertPartsId($"{costume}");

    void SaveCostume(int pellomaId, int id, int[]? ids, int[]? subIds)
    {
        if (SaveData.IsValid())
            SaveData.I.Live.SetCostumeData(liveId, pellomaId, id, ids ?? [], subIds ?? []);
    }

    void SaveAccessory(int pellomaId, int id, int[]? ids)
    {
        if (SaveData.IsValid())
            SaveData.I.Live.SetAccessoryData(liveId, pellomaId, id, ids ?? []);
    }
}
