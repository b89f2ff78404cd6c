/*
 * Leads one cast from the fish's touch to the next throw. FishTouch starts the cursor's chain,
 * which ends in MissFish if the player waits too long, or earlier in PullInRod if he pulls. A miss
 * and a catch each ask the server, while pulling too early only cancels the cast. The end of the
 * robot's animation then leads to PullInEnd, which shows the catch, readies the screen or closes
 * fishing. m_BiteFish, m_UsedItem, m_OnSuccess and m_IsAsking carry the state between these steps,
 * so their order matters.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Effect = Brevant.MapResourceEffect.Type;
using SubState = MapStateMainFishing.SubState;

/// <summary>The bite, the pull, and the server's answer to them.</summary>
public partial class MapFishingManager
{
    [EventHandler(MapFish.Event.Touch)]
    void FishTouch(MapFish fish)
    {
        m_BiteFish = fish;
        m_FishingController.Cursor?.ActionReactionRing(HitTime(fish));
    }

    /// <summary>Seconds in which the player has to pull.</summary>
    float HitTime(MapFish fish) =>
        MapConstant.Get(
            string.Format(TMPDATA_HIT_TIME_FORMAT, m_UsedItem?.ConsumableItemId, (int)fish.ShadowSize),
            DefaultHitTime
        );

    [EventHandler(MapFishingCursor.Event.FishPeck)]
    void FishPeck()
    {
        m_FishingController.FishPeck();
        VibrationUtil.PlayShortVibration();
        SoundManager.I.PlaySe(SoundId.SE.MapFishingFloatPoke);
    }

    [EventHandler(MapFishingCursor.Event.FishHit)]
    void FishHit()
    {
        // UpdateHit does nothing while this is false, so it has to be set before the call below.
        IsHitting = true;
        m_FishingController.UIFishing?.FishHit();
        UpdateHit();
        m_FishingController.FishHit();
        SoundManager.I.PlaySe(SoundId.SE.MapEnemyNotice);
        VibrationUtil.HandHeldVibrate();
    }

    void UpdateHit()
    {
        if (IsHitting && m_FishingController is { UIFishing: { } screen, Cursor: { } cursor })
            screen.UpdateHit(m_Map.MainCamera, cursor.Transform.Position, m_Map.PlayerManager.PlayerPos);
    }

    [EventHandler(MapFishingCursor.Event.MissFish)]
    void MissFish()
    {
        m_Dispatcher.Dispatch(StateEvent.Result);
        Tell(MessageId.MapData.FishingMissFishMessage, 0);
        SoundManager.I.PlaySe(SoundId.SE.MapFishingMiss);
        m_FishingController.PullInRod(isFight: false);
        FishingResult();
        // The fish is gone for the player here, unlike after an early pull, where it stays in the
        // water.
        LostFish();
        PlayAnim(PlayerAnimType.Fail);
        // Sets m_IsAsking at once, so the end of the failure animation finds it true and waits for
        // the answer.
        RequestFishingFail();
        Tween.Call(FAIL_SPLASH_DELAY, Reel, this);
    }

    /// <summary>
    /// An `item` of 0 marks the text as a fishing message; any other value is passed on as the
    /// consumed item.
    /// </summary>
    void Tell(MessageId.MapData message, int item) =>
        m_Dispatcher.Dispatch(
            UIMapMain.ReceiveEvent.SetMessage,
            new UIMapMessage.Param
            {
                Message = MessageDataManager.I.GetMessage(message),
                IsFishing = item == 0,
                ConsumeItemId = item,
            }
        );

    [EventHandler(UIMapFishing.Event.PullIn)]
    void PullInRod()
    {
        // Pulls count only while the float waits in the water.
        if (Current != SubState.Stay || m_FishingController.Cursor is not { } cursor)
            return;
        // Has to be read before the controller's PullInRod, which hides the action ring and
        // thereby resets IsInsideArea.
        var isCaught = cursor.IsInsideArea;
        m_Dispatcher.Dispatch(StateEvent.Result);
        m_FishingController.PullInRod(isCaught);
        if (isCaught)
        {
            OnFishingSuccess();
            return;
        }
        // Forgotten without Event.RemoveFish, so the fish swims on.
        m_BiteFish = null;
        FishingResult();
        PlayAnim(PlayerAnimType.Cancel);
        OnNoFish();
        Reel();
    }

    void Reel()
    {
        Splash(Effect.FishingFailureSplashEffect);
        SoundManager.I.PlaySe(SoundId.SE.MapFishingReelFishingRod);
    }

    void FishingResult()
    {
        IsHitting = false;
        m_Dispatcher.Dispatch(Event.ResetTarget);
        m_FishingController.UIFishing?.HideHit();
    }

    void OnNoFish()
    {
        // With a used-up rod no Ready goes out; PullInEnd then closes fishing.
        if (m_UsedItem?.CanUsed == true)
            m_Dispatcher.Dispatch(StateEvent.Ready);
    }

    void OnFishingSuccess()
    {
        PlayAnim(PlayerAnimType.Hit);
        // Set before the request, because FishingFight waits for this time to run out once the
        // answer is there.
        m_FightTime = FISHING_FIGHT_TIME_MIN;
        // Must come before LostFish, which clears m_BiteFish: the request reads the fish's size
        // from it and would otherwise report a small one.
        RequestFishingPull();
        Splash(Effect.FishingHitSplashEffect);
        m_HitLoopSE?.Stop();
        m_HitLoopSE = SoundManager.I.PlaySe(SoundId.SE.MapFishingFighting, loop: true);
        LostFish();
    }

    void LostFish()
    {
        if (m_BiteFish.Exists())
            m_Dispatcher.Dispatch(Event.RemoveFish, m_BiteFish);
        m_BiteFish = null;
    }

    /// <summary>The fish pulls for a while, and at least until the server has answered. If the server refuses, the fish gets away.</summary>
    IEnumerator FishingFight(FishingPullResponse? response)
    {
        // The time runs from the pull, not from the answer. A quick answer waits for the rest of
        // it, and a late one prolongs the fight.
        yield return WaitFor.While(() => m_FightTime > 0);
        FishingResult();
        if (response is null)
        {
            StopFight();
            PlayAnim(PlayerAnimType.Fail);
            OnNoFish();
            yield break;
        }
        // Stored before the animation starts, since the end of that animation calls PullInEnd,
        // which runs it.
        m_OnSuccess = () => OnGetFish(response);
        PlayAnim(PlayerAnimType.Success);
    }

    void StopFight()
    {
        m_HitLoopSE?.Stop();
        m_HitLoopSE = null;
        m_FishingController.HideFloat();
    }

    /// <summary>Ends the fight with a splash, in which the fish flies out of the water.</summary>
    void CatchFish()
    {
        StopFight();
        SoundManager.I.PlaySe(SoundId.SE.MapFishingCatchFish);
        Splash(Effect.FishingSuccessSplashEffect);
    }

    /// <summary>Only the server knows whether the rod is still usable, so the next throw waits for its answer.</summary>
    [EventHandler(MapCharacter.TriggerEvent.EndFishingFail)]
    void OnFailEnd() => Run(PullInEndOnceAnswered());

    IEnumerator PullInEndOnceAnswered()
    {
        // Passes at once after a refused catch, as only RequestFishingFail sets m_IsAsking.
        yield return WaitFor.While(() => m_IsAsking);
        PullInEnd();
    }

    [EventHandler(MapCharacter.TriggerEvent.EndFishingCancel)]
    [EventHandler(MapCharacter.TriggerEvent.EndFishingSuccess)]
    void PullInEnd()
    {
        // A catch takes precedence over the state of the rod.
        if (m_OnSuccess is { } onSuccess)
        {
            // Cleared before the call, so that a later PullInEnd can't show the same catch again.
            m_OnSuccess = null;
            onSuccess();
        }
        else if (m_UsedItem?.CanUsed == true)
            m_FishingController.PullInEnd();
        else if (DuringFishing)
        {
            // The walk begins at once: with the town's buttons back, the player may open a menu before the rod is gone.
            CloseFishing();
            BreakFishingRod();
        }
    }

    void RequestFishingPull()
    {
        // Stays null unless OnSuccess runs. OnComplete hands it on, and FishingFight takes null as
        // a refusal.
        FishingPullResponse? answer = null;
        FishingNetworkPull.Request(
            new()
            {
                UserConsumableItemId = m_UsedItem!.UserConsumableItemId,
                FishShadowSize = m_BiteFish.Exists() ? m_BiteFish.ShadowSize : FishShadowSize.Small,
                PlayerLatLng = m_Map.PlayerManager.PlayerPosToLatLng,
                Altitude = m_Map.PlayerManager.PlayerAltitude,
                OnSuccess = response => answer = response,
                OnComplete = _ => Run(FishingFight(answer)),
            }
        );
    }

    void RequestFishingFail()
    {
        m_IsAsking = true;
        FishingNetworkFail.Request(
            new()
            {
                UserConsumableItemId = m_UsedItem!.UserConsumableItemId,
                PlayerLatLng = m_Map.PlayerManager.PlayerPosToLatLng,
                OnSuccess = response =>
                {
                    CreateAdditionalFish(response.FishSpawnInfoList);
                    // Has to happen before OnComplete, where OnNoFish and the waiting PullInEnd
                    // judge the rod by its new state.
                    ApplyRod(response.UserDataSet);
                },
                OnComplete = _ =>
                {
                    m_IsAsking = false;
                    OnNoFish();
                },
            }
        );
    }

    /// <summary>Takes over from the server how often the rod can still be cast.</summary>
    void ApplyRod(UserDataSet? news)
    {
        // An answer without a rod keeps the old one; the screen is refreshed either way.
        if (news?.UserConsumableItems?.FirstOrDefault() is { } rod)
            m_UsedItem = rod;
        m_FishingController.UIFishing?.ApplyDurability(m_UsedItem);
    }
}
