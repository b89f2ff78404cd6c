/// <summary>Saves the robot's way at the server, one request at a time. Meanwhile forced saves are queued, and all others are dropped.</summary>
public class MapSaveHandler(MapPlayerManager manager, MapPlayerStaminaManager staminaManager)
{
    /// <summary>
    /// Each entry builds its request only when it runs, so it also covers the way walked while it
    /// waited.
    /// </summary>
    readonly Queue<Action> m_RequestQueue = [];
    bool m_IsWaiting;

    /// <summary>A save with `onComplete` is never dropped, as if `isForce` were set.</summary>
    public void RequestMapSave(bool isBlockUI, Brevant.Net.MapItem[]? items, Action? onComplete, bool isForce)
    {
        if (!m_IsWaiting)
            RequestMapSaveByCondition(isBlockUI, items, onComplete);
        else if (isForce || onComplete is not null)
            m_RequestQueue.Enqueue(() => RequestMapSaveByCondition(isBlockUI, items, onComplete));
    }

    public void OnUpdateMapSave()
    {
        if (!m_IsWaiting && m_RequestQueue.TryDequeue(out var save))
            save();
    }

    void RequestMapSaveByCondition(bool isBlockUI, Brevant.Net.MapItem[]? items, Action? onComplete)
    {
        // Read when the save runs: one that was queued on the map but starts in a dungeon is saved
        // as a dungeon's.
        switch (manager.GetCondition())
        {
            case MapPlayerManager.Condition.MAP:
                DoRequestMapSave(isBlockUI, onComplete);
                break;
            case MapPlayerManager.Condition.DUNGEON:
                DoRequestDungeonMapSave(isBlockUI, items, onComplete);
                break;
            default:
                // Nothing is sent here, so `m_IsWaiting` stays false and the caller is answered at
                // once.
                onComplete?.Invoke();
                break;
        }
    }

    void DoRequestMapSave(bool isBlockUI, Action? onComplete)
    {
        staminaManager.MovementController.PreMapSave();
        var param = manager.Way.GetMapSaveParam(isBlockUI);
        // Set before the request: if the answer came at once, setting it afterwards would undo
        // `End` and block later saves.
        m_IsWaiting = true;
        // Only after `param` has been built from the movements. A failed save gives them back
        // below.
        staminaManager.Clear();
        param.OnSuccess = answer =>
        {
            manager.Way.OnSuccessMapSave();
            // The answer may come when the manager is already gone.
            if (manager.Exists() && answer.UserDataSet?.ResetDestinationQuest == true)
                manager.Dispatcher.Dispatch(MapQuestManager.ReceiveEvent.OnDestinationMoved);
        };
        param.OnComplete = isSaved =>
        {
            // Must come before `End`, which may start the next queued save; that one can then
            // carry these movements.
            if (!isSaved)
                staminaManager.MovementController.GiveBack(param.UserMovements);
            End(onComplete);
        };
        MapNetworkSave.Request(param);
    }

    /// <summary>Saves inside a dungeon. The server isn't told how far the robot walks there.</summary>
    void DoRequestDungeonMapSave(bool isBlockUI, Brevant.Net.MapItem[]? items, Action? onComplete)
    {
        staminaManager.MovementController.PreMapSave();
        m_IsWaiting = true;
        MapNetworkDungeonSave.Request(
            new MapNetworkDungeonSaveParam
            {
                IsBlockUI = isBlockUI,
                Items = items,
                UserMovements = [.. staminaManager.MovementController.GetUserMovements()],
                OnSuccess = _ => manager.Way.OnSuccessMapSave(),
                OnComplete = _ => End(onComplete),
            }
        );
        manager.Way.AfterRequestMapSave();
    }

    void End(Action? onComplete)
    {
        // Cleared before the callback, so that a save requested there goes out directly. The flag
        // is then set again, and the queue waits for that one too.
        m_IsWaiting = false;
        onComplete?.Invoke();
        // Below a menu no frame would do it.
        if (manager.Exists())
            OnUpdateMapSave();
    }
}
