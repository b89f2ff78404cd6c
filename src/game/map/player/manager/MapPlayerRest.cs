using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>The robot's tiredness and rest, and the items that restore its strength.</summary>
sealed class MapPlayerRest(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    /// <summary>Seconds.</summary>
    const float RecoverEffectWait = 1,
        GaugeSeconds = 2.5f;

    /// <summary>World units between the ground and the gauge over the robot.</summary>
    const float GaugeHeight = 3;
    const float TentScale = 0.42f;

    MapPlayerTent? m_Tent;
    SceneObject? m_ChargingEff;
    UI3DMapStamina? m_Gauge;
    RunningTask? m_ShowingGauge;

    /// <summary>True when the servers sent the robot to its tent while a screen was open.</summary>
    bool m_IsPutOff;
    MapPlayerStamina Stamina => Strength.Stamina;

    public bool IsResting => m_Tent?.IsRest == true;
    public UIMapEnergyCharge? Panel => m_Tent?.Panel;

    /// <summary>True while the rest that the server has set isn't over.</summary>
    public static bool IsDue => UserManager.I.UserDataSet?.Stamina?.DowntimeEndAt > TimeManager.I.CurrentTime;

    public void AddTent(SceneObject robot)
    {
        m_Tent = new SceneObject("Tent", robot).Add<MapPlayerTent>();
        m_Tent.Transform.LocalScale = Vector3.One * TentScale;
        m_Tent.Init(m_Player, m_Map);
    }

    /// <summary>Shows the tent, or hides it while the garage is open.</summary>
    public void ShowTent(bool isShow)
    {
        m_Tent?.Object.ActiveSelf = isShow;
        m_ChargingEff?.ActiveSelf = isShow;
    }

    public void CheckQuickChargeUI()
    {
        if (!m_Player.IsTerrainMap || IsResting || m_Map.ChargeButton is not { } button)
            return;
        var isLow = Stamina.Amount < (int)(Stamina.CautionRate.Value * Stamina.Limit);
        if (isLow && !button.IsVisible)
            button.Show();
        else if (!isLow && button.IsVisible && !Strength.StaminaController.IsLockQuickCharge)
            button.Hide();
    }

    public void ShowChargeButtonByTutorial() => Dispatcher.Dispatch(Event.ShowCharge, true);

    public void CheckTired()
    {
        var isTired = Stamina.Amount < Stamina.DangerRate.Value * Stamina.Limit;
        if (isTired == Chara.GetTired())
            return;
        if (isTired)
            Chara.SetTired();
        else
            Chara.RecoverTired();
        m_Player.EffectController?.ActivateOutOfCharge(isTired);
    }

    public void RecoverTired()
    {
        Chara.RecoverTired();
        m_Player.EffectController?.ActivateOutOfCharge(false);
    }

    /// <summary>With an empty battery, continues a rest that the server knows of, or begins a new one.</summary>
    public void CheckTent()
    {
        if (IsResting || Stamina.Amount > 0 && !(m_IsPutOff && IsDue))
            return;
        if (IsDue)
            GoTent();
        else
            Strength.StaminaController.RunOut();
    }

    /// <summary>The robot pitches its tent.</summary>
    public void GoTent()
    {
        if (!m_Player.IsMainState || m_Tent is null || IsResting)
            return;
        m_IsPutOff = !m_Player.CanSleep;
        if (m_IsPutOff)
            return;
        var (character, camera) = (Chara, m_Map.Camera.Transform);
        character.SetTired();
        character.PlayItemGet(false);
        m_Player.EffectController?.ActivateOutOfCharge(false);
        m_ChargingEff = m_Map.Resources.PlayerCharging?.Copy(character.Transform);
        if (m_ChargingEff is not null)
            MapCharging.Attach(m_ChargingEff);
        character.Sleep(new Vector3(0, camera.Angles.Y - 180, 0));
        character.ActivateCollider(false);
        m_Tent.Begin(m_Player.GetPlayerPosToLatLng(), camera);
        character.ShowBody(false);
        m_Player.MoveSe.Stop();
        Dispatcher.Dispatch(Event.GoStateTent);
    }

    [EventHandler(MapPlayerTent.Event.End)]
    void EndTent()
    {
        var character = Chara;
        m_Map.Status?.UpdateStamina();
        RecoverTired();
        m_ChargingEff?.Destroy();
        m_ChargingEff = null;
        character.ActivateCollider(true);
        character.ShowBody(true);
        character.PlayAnimImmidiate("Wake");
        ShowRecovery();
        if (m_Map.Destinations?.MapDestination is not null)
            m_Player.Guides.LookAtTarget(null);
        else
            m_Player.TellRotation();
    }

    void ShowRecovery()
    {
        m_Player.EffectController?.CreteRecoverEffect();
        SoundManager.I.PlaySe(SoundId.SE.MapPortalReward);
        m_ShowingGauge?.Stop();
        if (m_Map.UI3DCreator is { } creator)
            m_ShowingGauge = m_Player.Run(ShowGauge(creator));
    }

    /// <summary>Shows over the robot for a while how full its battery is now.</summary>
    IEnumerator ShowGauge(IMapUI3DCreator creator)
    {
        if (m_Gauge is null)
        {
            m_Gauge = creator.Create(UI3DMapStamina.AssetPath).Get<UI3DMapStamina>()!;
            m_Gauge.Init();
        }
        m_Gauge.Object.ActiveSelf = true;
        for (float time = 0; time < GaugeSeconds; time += Clock.Delta)
        {
            m_Gauge.UpdateGauge();
            m_Gauge.UpdateGaugePosition(PlayerPos + Vector3.UnitY * GaugeHeight, m_Map.Camera);
            yield return null;
        }
        m_Gauge.Object.ActiveSelf = false;
    }

    /// <summary>Fills the battery, after a rest or for gold.</summary>
    public void Fill() => Stamina.OnRecoverByJem();

    [EventHandler(MapUIQuickChargeController.Event.RecoverByJem)]
    void OnQuickRecoverByJem()
    {
        Fill();
        m_Map.Status?.UpdateStamina();
        RecoverTired();
        ShowRecovery();
    }

    [EventHandler(MapStateMain.ItemEvent.UseStaminaRecoverItem)]
    void OnUseStaminaRecoverItem(UserConsumableItem item)
    {
        Strength.StaminaController.IsLockQuickCharge = false;
        ShowItemUsed();
    }

    /// <summary>Ends the rest, if the robot is resting.</summary>
    void ShowItemUsed()
    {
        if (IsResting)
            m_Tent!.End();
        else
            ShowRecovery();
        m_Map.Status?.UpdateStamina();
    }

    /// <summary>Shows the strength that the robot got from items when they were thrown away.</summary>
    [EventHandler(MapTreasureBoxManager.Event.TrashRecoverItem)]
    [EventHandler(MapFacilityManager.Event.TrashRecoverItem)]
    void OnTrashRecoverItem(int stamina)
    {
        Stamina.Amount = stamina;
        ShowItemUsed();
    }

    [EventHandler(ReceiveEvent.RequestUseItem)]
    void RequestUseItem(ItemUseConsumableParam param)
    {
        // The story leads to a far town by way of the next station, and a ticket doesn't go there.
        if (m_Map.Destinations?.MapDestination is { IsEpisode: false } destination)
            param.Destination = destination.LatLng;
        param.Tell(m_Player.SendLocationData, Dispatcher);
        // The servers also know how much of a rest is over.
        param.OnSuccess =
            (Action<ItemUseConsumableResponse>)(response => Stamina.SyncStamina(response.UserDataSet?.Stamina))
            + param.OnSuccess;
        MapNetworkUseConsumable.Request(param);
        Strength.Clear();
    }

    [EventHandler(MapRecoverySpot.Event.GetRecoverySpot)]
    void RecoverySpot(MapRecoverySpot.RecoverySpotParam spot)
    {
        Stamina.AddStaminaAmount(
            BoostCampaign.Boost(
                MasterDataManager.I.MapDataSet?.BoostCampaignList ?? [],
                BoostType.RecoverySpotRecoveryAmount,
                (int)m_Player.PlayerSetting.RecoverySpotRecoveryAmount
            )
        );
        var request = new MapNetworkRecoverParam { RecoverySpotId = spot.RecoverySpotId };
        request.Tell(m_Player.SendLocationData, Dispatcher);
        MapNetworkRecover.Request(request);
        Strength.Clear();
        ShowRecovery();
    }

    /// <summary>Shows the robot's new strength after a drop, and lets the map go on afterwards.</summary>
    [EventHandler(MapStateMain.Event.RecoverEffect)]
    [EventHandler(UIUserRankUp.Event.Finish)]
    void RecoverEffect()
    {
        m_Player.EffectController?.CreteRecoverEffect();
        m_Player.Run(EndDropLater());
    }

    IEnumerator EndDropLater()
    {
        yield return WaitFor.Seconds(RecoverEffectWait);
        Dispatcher.Dispatch(Event.EndDrop);
    }

    [EventHandler(MapStateStart.Event.EndComplete)]
    void StartEventEndComplete() => Strength.StaminaController.OnStartEventEndComplete();

    [EventHandler(MapStateMainRankUp.Event.Finish)]
    void OnFinishRankUpScene()
    {
        Stamina.EndRankUp();
        m_Map.Status?.UpdateStamina();
    }
}
