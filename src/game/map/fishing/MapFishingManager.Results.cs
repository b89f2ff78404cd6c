/*
 * Takes the answer to a pull, closes the round and follows one of three ways: a fight, a treasure
 * box or nothing. After a box or an empty hook FishOn starts the next round with the same rod, or
 * has it broken when it can't be used any more. Breaking is a chain of waits: EndTreasure or
 * EndArmTransform waits for a flag that an event handler sets, then BreakRodDelay leads to
 * BreakFishingRod. Each flag has to be reset before the thing it reports begins.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// What was on the hook: an enemy, or a treasure box.
public partial class MapFishingManager
{
    // Seconds.
    const float ROD_DESTROY_INTERVAL = 0.5f,
        ROD_DESTROY_EFF_INTERVAL = 1,
        ROD_DESTROY_MSG_DELAY = 0.5f,
        ARM_TRANSFORM_TIME_MAX = 1;
    const string ROD_PARTS_PATH = "j_rod_root/j_rod_01/j_rod_02";

    bool m_IsEndTreasure,
        m_IsEndArmTransform;

    void OnGetFish(FishingPullResponse response)
    {
        ApplyRod(response.UserDataSet);
        // The new fish appear at the cursor, so its position is read before CloseFishing closes
        // the controller.
        CreateAdditionalFish(response.FishSpawnInfoList);
        CloseFishing();
        ShowFishingRod(false);
        var caught = response.FishingResult;
        // An enemy takes precedence over a treasure, but needs a place to spawn and at least one
        // entry. An empty list falls through to the treasure, and a null result to the last
        // branch.
        if (caught is { Enemies.Length: > 0, SpawnLocation: not null })
            OnHitEnemy(caught);
        else if (caught?.Treasure is not null)
            OnGetTreasure(caught);
        else
        {
            // There is no box to wait for.
            m_IsEndTreasure = true;
            FishOn(m_UsedItem!.UserConsumableItemId);
        }
    }

    void CreateAdditionalFish(FishSpawnInfo[]? infos)
    {
        if (infos is not null && m_FishingController.Cursor is { } cursor)
            m_Dispatcher.Dispatch(
                MapFishManager.ReceiveEvent.AddFish,
                new MapFishManager.AddFishParam(infos, cursor.Transform.Position)
            );
    }

    /// <summary>Begins the fight with an enemy on the hook. Afterwards the map's main state leads back to the water.</summary>
    void OnHitEnemy(FishingResult caught)
    {
        // Copied to locals, so that the callback fights with the position and the rod of this
        // moment even if the fields have changed when it runs.
        var (here, rod) = (m_Map.PlayerManager.PlayerPos, m_UsedItem);
        m_Dispatcher.Dispatch(
            MapEnemyManager.ReceiveEvent.CreateEnemy,
            new MapEnemyManager.CreateEnemyParam
            {
                CreatePos = here,
                CreateType = MapEnemy.CreateEnemyType.Fishing,
                SpawnLocation = caught.SpawnLocation,
                OnComp = enemy =>
                {
                    enemy.Create();
                    enemy.BattleTargetEnemy(caught.Enemies, here, FieldEnvironmentType.Water, rod);
                },
            }
        );
    }

    void OnGetTreasure(FishingResult caught)
    {
        // Reset before the box is dropped, so that just the end of this box counts for
        // EndTreasure.
        m_IsEndTreasure = false;
        m_Dispatcher.Dispatch(
            MapTreasureBoxManager.ReceiveEvent.DropTreasureBox,
            new MapTreasureBoxManager.DropTreasureBoxParam
            {
                Treasure = caught.Treasure,
                DropItems = caught.TreasureDropItems ?? [],
                UnacquiredDropItems = caught.TreasureUnacquiredDropItems ?? [],
                OnComp = removed =>
                {
                    var rod = m_UsedItem!.UserConsumableItemId;
                    // If the rod itself is among the removed items, there is nothing left to fish
                    // with or to break, so fishing ends without the breaking scene.
                    if (removed.Contains(rod))
                        BackFishing();
                    else
                        FishOn(rod);
                },
            }
        );
    }

    /// <summary>Goes on fishing with the same rod, as long as it is usable.</summary>
    void FishOn(string rodId)
    {
        // OnGetFish has hidden the rod. It is shown in both cases, since a worn rod must be
        // visible when it breaks.
        ShowFishingRod(true);
        // Looked up again by id, because the list holds the current state of the rod. A missing
        // list, a missing rod and an unusable one all lead to the breaking.
        if (
            UserManager.I.UserConsumeItemList?.Find(item => item.UserConsumableItemId == rodId) is { CanUsed: true } rod
        )
        {
            m_Dispatcher.Dispatch(Event.HideOtherUI);
            // Goes through StartFishing again. The rod object still exists, so Setup doesn't load
            // it a second time.
            m_Dispatcher.Dispatch(ReceiveEvent.Start, rod);
        }
        else
            Run(EndTreasure());
    }

    IEnumerator EndTreasure()
    {
        // Passes at once after an empty hook, for which OnGetFish has already set the flag.
        yield return WaitFor.Until(() => m_IsEndTreasure);
        m_IsEndTreasure = false;
        BreakRodDelay();
    }

    /// <summary>
    /// Either event is enough to end the wait.
    /// </summary>
    [EventHandler(MapTreasureBoxManager.Event.EndTreasureBox)]
    [EventHandler(MapCharacter.TriggerEvent.EndTreasureOpen)]
    void OnEndTreasureBox() => m_IsEndTreasure = true;

    [EventHandler(MapCharacter.TriggerEvent.EndArmTransformEnd)]
    void EndArmTransformEnd() => m_IsEndArmTransform = true;

    [EventHandler(ReceiveEvent.BreakFishingRod)]
    void BreakRodEvent() => Run(EndArmTransform());

    /// <summary>The robot puts its weapon away. Another motion may interrupt this one, whose end is then never reported; hence the time limit.</summary>
    IEnumerator EndArmTransform()
    {
        // A report left from an earlier motion would otherwise end the wait at once.
        m_IsEndArmTransform = false;
        m_Map.PlayerManager.Chara!.PlayTransformEnd();
        var latest = Clock.Time + ARM_TRANSFORM_TIME_MAX;
        // Started at 20 s without a report, the wait ends just after 21 s, and the rod breaks half
        // a second later.
        yield return WaitFor.Until(() => m_IsEndArmTransform || Clock.Time > latest);
        BreakRodDelay();
    }

    void BreakRodDelay() => Tween.Call(ROD_DESTROY_INTERVAL, BreakFishingRod, this);

    void BreakFishingRod()
    {
        SoundManager.I.PlaySe(SoundId.SE.MapFishingBreakFishingRod);
        var effect = m_Map
            .Resource.Effect.GetEffectRef(MapResourceEffect.Type.FishingRodDestroyEffect)
            ?.Copy(m_SplashRoot);
        // Without a rod or this part of it, the effect stays where it was copied.
        if (effect is not null && m_FishingRod?.Find(ROD_PARTS_PATH) is { } middle)
            effect.Transform.Position = middle.Transform.Position;
        // Read now, because the message comes half a second later and m_UsedItem may be another
        // rod by then.
        var kind = m_UsedItem?.ConsumableItemId ?? 0;
        Tween.Call(ROD_DESTROY_MSG_DELAY, () => Tell(MessageId.MapData.FishingRodBrokenConfirm, kind), this);
        // Counted from BreakRodDelay, the rod breaks at 0.5 s, the message comes at 1 s, and at
        // 1.5 s the effect goes and notices resume.
        Tween.Call(
            ROD_DESTROY_EFF_INTERVAL,
            () =>
            {
                effect?.Destroy();
                DuringFishing = false;
            },
            this
        );
        // Comes after the effect has taken its position from the rod.
        DestroyFishingRod();
        BackMainSetting();
    }
}
