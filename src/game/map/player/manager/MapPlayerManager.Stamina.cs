/*
 * Moves the robot between tired, resting and recovered, and answers the events that give stamina
 * back. Two checks compare the stamina with shares of its limit and drive the charge button and
 * the tired look. GoTent begins a rest and EndTent, bound to the tent's End event, finishes it, so
 * what the first hides or disables the second has to restore. Whether the robot rests is read from
 * m_Tent and not kept in a separate flag. Handlers that add stamina do so before they refresh the
 * display or show the effect.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Tiredness, rest, and what gives new strength.
public partial class MapPlayerManager
{
    /// <summary>
    /// Seconds between the recovery effect and the EndDrop event.
    /// </summary>
    const float RecoverEffectWait = 1;

    [NonSerialized]
    MapPlayerTent? m_Tent;

    /// <summary>
    /// The copy that GoTent makes and EndTent destroys; it stays null if the resource is missing.
    /// </summary>
    [NonSerialized]
    SceneObject? m_ChargingEff;

    public MapPlayerEffectController? EffectController { get; private set; }
    public ISinkEffectController? SinkEffectController => EffectController?.MoveEffectController;
    /// <summary>
    /// Also false while there is no tent at all.
    /// </summary>
    bool IsResting => m_Tent?.IsRest == true;

    /// <summary>
    /// Shows the button below the caution threshold and hides it from there on. While
    /// IsLockQuickCharge is set, a visible button stays even if the stamina is back.
    /// </summary>
    void CheckQuickChargeUI()
    {
        if (!IsTerrainMap || IsResting || m_Map.ChargeButton is not { } button)
            return;
        // The threshold is cut to a whole number: a rate of 0.25 and a limit of 50 give 12, so 12
        // is not low but 11 is.
        var isLow = PlayerStamina.Amount < (int)(PlayerStamina.CautionRate.Value * PlayerStamina.Limit);
        if (isLow && !button.IsVisible)
            button.Show();
        else if (!isLow && button.IsVisible && !m_StaminaMgr.StaminaController.IsLockQuickCharge)
            button.Hide();
    }

    public void ShowChargeButtonByTutorial() => Dispatcher.Dispatch(Event.ShowCharge, true);

    void CheckTired()
    {
        // This threshold keeps its fraction: a rate of 0.25 and a limit of 50 give 12.5, so 12
        // already counts as tired.
        var isTired = PlayerStamina.Amount < PlayerStamina.DangerRate.Value * PlayerStamina.Limit;
        // Goes on only when the state changes, so that the tired look and its effect aren't
        // started again at each check.
        if (isTired == m_MapChara!.GetTired())
            return;
        if (isTired)
            m_MapChara.SetTired();
        else
            m_MapChara.RecoverTired();
        EffectController?.ActivateOutOfCharge(isTired);
    }

    internal void RecoverTired()
    {
        m_MapChara!.RecoverTired();
        EffectController?.ActivateOutOfCharge(false);
    }

    /// The robot pitches its tent.
    public void GoTent()
    {
        // A second call during a rest would overwrite m_ChargingEff and leave the first copy with
        // no one to destroy it.
        if (!IsMainState || m_Tent == null || IsResting)
            return;
        var (character, camera) = (m_MapChara!, m_Map.Camera.Transform);
        character.SetTired();
        character.PlayItemGet(false);
        EffectController?.ActivateOutOfCharge(false);
        m_ChargingEff = m_Map.Resources.PlayerCharging?.Copy(character.Transform);
        if (m_ChargingEff != null)
            MapCharging.Attach(m_ChargingEff);
        // Turns the robot against the camera's heading: a camera at 30 degrees gives -150.
        character.Sleep(new Vector3(0, camera.Angles.Y - 180, 0));
        Dispatcher.Dispatch(Event.ShowTent, true);
        ShowStatusUI(false);
        character.ActivateCollider(false);
        m_Tent.Begin(GetPlayerPosToLatLng(), camera);
        character.ShowBody(false);
        ShowGuides(false);
        m_MoveSe.Stop();
        Dispatcher.Dispatch(Event.GoStateTent);
    }

    [EventHandler(MapPlayerTent.Event.End)]
    void EndTent()
    {
        var character = m_MapChara!;
        m_Map.Status?.UpdateStamina();
        Dispatcher.Dispatch(Event.ShowTent, false);
        ShowStatusUI(true);
        character.RecoverTired();
        m_ChargingEff?.Destroy();
        m_ChargingEff = null;
        character.ActivateCollider(true);
        character.ShowBody(true);
        character.PlayAnimImmidiate("Wake");
        ShowRecovery();
        if (m_Map.Destinations?.MapDestination != null)
            LookAtTarget(null);
        else
            TellRotation();
        ShowGuides(true);
    }

    void ShowRecovery()
    {
        EffectController?.CreteRecoverEffect();
        SoundManager.I.PlaySe(SoundId.SE.MapPortalReward);
    }

    /// <summary>
    /// Fills the stamina only; display, tired look and effects are left to the caller.
    /// </summary>
    public void RecoverTentLimit() => m_StaminaMgr.Stamina.Amount = PlayerStamina.Limit;

    public void OnRecoverByJem() => m_StaminaMgr.Stamina.OnRecoverByJem();

    [EventHandler(MapUIQuickChargeController.Event.RecoverByJem)]
    void OnQuickRecoverByJem()
    {
        OnRecoverByJem();
        m_Map.Status?.UpdateStamina();
        RecoverTired();
        ShowRecovery();
    }

    [EventHandler(MapStateMain.ItemEvent.UseStaminaRecoverItem)]
    void OnUseStaminaRecoverItem(UserConsumableItem item)
    {
        // Unlocked so that CheckQuickChargeUI may hide the button once the stamina is high enough.
        m_StaminaMgr.StaminaController.IsLockQuickCharge = false;
        // An item that isn't in the master data adds 0, but the recovery is still shown.
        m_StaminaMgr.Stamina.AddStaminaAmount(
            MasterDataManager.I.FindConsumableItem(item.ConsumableItemId)?.Value ?? 0
        );
        UseStaminaRecoverItem();
    }

    void UseStaminaRecoverItem()
    {
        // EndTent shows the recovery itself, so it is shown here only outside a rest.
        if (IsResting)
            m_Tent!.End();
        else
            ShowRecovery();
        m_Map.Status?.UpdateStamina();
    }

    /// Items that were thrown away gave what they had.
    void OnTrashRecoverItem(int stamina)
    {
        // The value replaces the amount and isn't added to it, unlike in the handlers that call
        // AddStaminaAmount.
        m_StaminaMgr.Stamina.Amount = stamina;
        UseStaminaRecoverItem();
    }

    [EventHandler(MapTreasureBoxManager.Event.TrashRecoverItem)]
    void OnTrashRecoverItemOfTreasure(int stamina) => OnTrashRecoverItem(stamina);

    [EventHandler(MapFacilityManager.Event.TrashRecoverItem)]
    void OnTrashRecoverItemOnFacility(int stamina) => OnTrashRecoverItem(stamina);

    [EventHandler(ReceiveEvent.RequestUseItem)]
    void RequestUseItem(ItemUseConsumableParam param)
    {
        param.Tell(SendLocationData, Dispatcher);
        MapNetworkUseConsumable.Request(param);
        m_StaminaMgr.Clear();
    }

    [EventHandler(MapRecoverySpot.Event.GetRecoverySpot)]
    void RecoverySpot(MapRecoverySpot.RecoverySpotParam spot)
    {
        m_StaminaMgr.Stamina.AddStaminaAmount((int)PlayerSetting.RecoverySpotRecoveryAmount);
        var request = new MapNetworkRecoverParam { RecoverySpotId = spot.RecoverySpotId };
        request.Tell(SendLocationData, Dispatcher);
        MapNetworkRecover.Request(request);
        m_StaminaMgr.Clear();
        ShowRecovery();
    }

    /// After a drop; the map goes on when it has been seen.
    [EventHandler(MapStateMain.Event.RecoverEffect)]
    void RecoverEffect()
    {
        // Only the effect: no sound, and the stamina stays as it is.
        EffectController?.CreteRecoverEffect();
        Run(EndDropLater());
    }

    IEnumerator EndDropLater()
    {
        yield return WaitFor.Seconds(RecoverEffectWait);
        Dispatcher.Dispatch(Event.EndDrop);
    }
}
