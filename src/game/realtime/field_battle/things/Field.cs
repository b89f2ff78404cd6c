/*
 * Holds the field's record, whose ActionParams array keeps one status number for each breakable
 * object. CreateActionObjectList sizes the array, SetActionObjectStatus then changes entries, and
 * OnBeforeSync hands the record on. Code without a reference to the field can dispatch CallBack
 * with an action, which is run with this instance.
 */
using Brevant.Live.Service;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.FieldBattle;

/// <summary>The battlefield. Its record lists the breakable objects that still stand.</summary>
public sealed class Field : SyncRecordHolder<FieldBattleSyncFieldInfo>
{
    public enum Event
    {
        OnReceived = 0,

        /// <summary>Payload: the action to run with the field.</summary>
        CallBack = 1,
    }

    public enum ActionStatus
    {
        Hidden = -1,
        Default = 0,
        Action1 = 1,
        Max = 2,
    }

    protected override void OnInitialize() => SyncData = new FieldBattleSyncFieldInfo();

    protected override void OnBeforeSync()
    {
        if (SyncData is not null)
            UpdateValue(SyncData);
    }

    /// <summary>
    /// Replaces an earlier array, so all objects start again at 0, the value of Default.
    /// </summary>
    public void CreateActionObjectList(int count) => CreateSyncData().ActionParams = new int[count];

    public void SetActionObjectStatus(int index, int status)
    {
        if (SyncData?.ActionParams is not { } states || index >= states.Length)
            return;
        SyncData.RevisionNumber++;
        states[index] = status;
    }

    /// <summary>
    /// An index outside the array, or a missing array, reads as 0.
    /// </summary>
    public int GetActionObjectStatus(int index) =>
        SyncData?.ActionParams is { } states && index >= 0 && index < states.Length ? states[index] : 0;

    [EventHandler(Event.CallBack)]
    void OnCallBack(Action<Field>? use) => use?.Invoke(this);
}
