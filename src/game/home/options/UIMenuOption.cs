/*
 * Shows the settings and applies each change at once, by one of two routes. Sound, frame rate,
 * gyro and vibration live in the `OptionSaveData` and `MapSaveData` passed in, and those changed
 * here are followed by `SaveData.I.Save`. Difficulty and both sensitivities go through `Send`:
 * `Setting` takes the value from the server's answer, and the buttons are set up again from
 * `Setting` if the request fails. `OnOpen` must fill `m_option` and `m_mapData` before any handler
 * runs. `ChangeTub` switches between the two pages, which are both set up from the start.
 */
using System.Collections;
using Brevant.Net;
using Brevant.UI;
using Quorix;
using Quorix.Net;
using Quorix.UGUIExtension;
using Rendering;
using Settings = Rendering.Settings;

namespace Brevant;

/// <summary>All settings, on two pages. Each holds as soon as it is chosen; those of battles are kept by the server.</summary>
public class UIMenuOption : AppStackableUI<UIMenuOption.Param>
{
    public const string AssetPath = "UI/UIMenuOption";

    /// <summary>Qualities stand from the highest down, their buttons from the lowest up.</summary>
    const int LastQuality = 3;

    public class Param : UIStacker.DefaultParam
    {
        public OptionSaveData Option;
        public MapSaveData Map;
    }

    Color m_DefaultColor;
    Color m_SelectedColor;
    Graphic[] m_TubOptions = [];
    Graphic[] m_TubSystems = [];
    SceneObject m_Option;
    SceneObject m_System;
    Button m_TubOptionButton;
    Button m_TubSystemButton;
    UISoundSliderGroup m_outGameSoundGroup;
    UISoundSliderGroup m_liveSoundGroup;
    RadioButton m_qualityRadioButton;
    RadioButton m_frameRateRadioButton;
    RadioButton m_DifficultyRadioButton;
    Text[] m_DifficultyNames = [];
    RadioButton m_GyroSensitivityRadioButton;
    RadioButton m_SwipeSensitivityRadioButton;
    SwitchButton m_gyroToggle;
    SwitchButton m_VibrationToggle;

    /// <summary>What only a device in the hand can do.</summary>
    SceneObject m_DeviceOptions;
    SceneObject m_GyroBlind;

    /// <summary>Shown only to a player who has hidden somebody in a live.</summary>
    SceneObject m_HiddenUsers;
    SceneObject m_SwipeBlind;

    [NonSerialized]
    OptionSaveData m_option;

    [NonSerialized]
    MapSaveData m_mapData;

    /// <summary>
    /// Read afresh on each use. The user setting must be loaded before this screen opens, since a
    /// null here would throw in `ShowServerSettings`.
    /// </summary>
    static UserSetting Setting => MasterDataManager.I.UserSetting!;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_option = param!.Option;
        m_mapData = param.Map;
        m_outGameSoundGroup.Setup(m_option.OutGameAudio, AudioSettingMode.OutGame);
        m_liveSoundGroup.Setup(m_option.LiveAudio, AudioSettingMode.Live);
        // Turns the index round: quality 0, the highest, selects button 3, and quality 3 selects
        // button 0. `OnQualityChanged` does the same in reverse, so both must change together.
        m_qualityRadioButton.Setup(OnQualityChanged, LastQuality - Settings.GetQualityIndex());
        m_frameRateRadioButton.Setup(OnFrameRateChanged, m_option.IsHighFramerate ? 1 : 0);

        // Levels count from 1, so name 0 belongs to level 1. The key contains the enum member's
        // name, which means that renaming a member also changes the message that is looked up.
        for (var i = 0; i < m_DifficultyNames.Length; i++)
            m_DifficultyNames[i].Value = MessageDataManager.I.GetMessage($"Difficulty_{(DifficultyLevel)(i + 1)}_Name");
        ShowServerSettings();
        m_gyroToggle.Setup(OnChangeGyro, m_mapData.IsBattleShootingGyro);
        m_VibrationToggle.Setup(OnChangeVibration, m_mapData.IsVibration);
        ShowSensitivity();
        // Read only when the screen opens, which is why `OnClickHiddenUsers` has to hide the entry
        // itself.
        m_HiddenUsers.ActiveSelf = SaveData.I.Live.HasBlockedUsers;
        ChangeTub(true);
        yield break;
    }

    /// <summary>
    /// The group also stays while gyro aiming is on, even without a gamepad. The `?.` covers frames
    /// before `OnOpen` has set the map data, which count as off.
    /// </summary>
    protected override void OnFrame() =>
        m_DeviceOptions.ActiveSelf = Input.HasGamePad || m_mapData?.IsBattleShootingGyro == true;

    /// <summary>A sensitivity that was never set is the middle one.</summary>
    void ShowServerSettings()
    {
        // The ids of these three groups are the enums' own numbers, so the handlers can cast an id
        // straight back.
        m_DifficultyRadioButton.Setup(OnDifficultyChanged, (int)Setting.DifficultyLevel, 1);
        // Values below `Low` count as never set and select 2. This changes only the display;
        // nothing is sent until the player chooses.
        m_GyroSensitivityRadioButton.Setup(
            OnGyroSensitivityChanged,
            Setting.GyroscopeSensitivity < GyroscopeSensitivity.Low ? 2 : (int)Setting.GyroscopeSensitivity,
            1
        );
        // Here the lowest valid value is `VeryLow`, and an unset one selects 3.
        m_SwipeSensitivityRadioButton.Setup(
            OnSwipeSensitivityChanged,
            Setting.SwipeSensitivity < SwipeSensitivity.VeryLow ? 3 : (int)Setting.SwipeSensitivity,
            1
        );
    }

    /// <summary>Battles aim with the tilt or with a swipe: the other one's sensitivity is out of reach.</summary>
    void ShowSensitivity()
    {
        // The two blinds are opposites, so exactly one sensitivity is covered at any time.
        m_GyroBlind.ActiveSelf = !m_mapData.IsBattleShootingGyro;
        m_SwipeBlind.ActiveSelf = m_mapData.IsBattleShootingGyro;
    }

    void OnFrameRateChanged(int id)
    {
        SoundManager.I.PlaySe(SoundId.SE.ButtonOk);
        m_option.SetIsHighFramerate(id == 1);
        SaveData.I.Save();
        // Must follow `SetIsHighFramerate`, because the rate is worked out from the option just
        // set.
        Clock.TargetFrameRate = m_option.GetFrameRate();
    }

    void OnQualityChanged(int id)
    {
        SoundManager.I.PlaySe(SoundId.SE.ButtonOk);
        Settings.SetQuality(GraphicsSettings.IndexToQuality(LastQuality - id));
    }

    /// <summary>
    /// The dialog opens only on success and shows the level that the server returned, which need
    /// not be the one that was tapped.
    /// </summary>
    void OnDifficultyChanged(int id) =>
        Send(new UserSettingUpdateDifficultyLevelApi { Param = { DifficultyLevel = (DifficultyLevel)id } }, response =>
        {
            Setting.DifficultyLevel = response.UserSetting.DifficultyLevel;
            Stacker.Push<UIDifficultySetDialog>(
                UIDifficultySetDialog.AssetPath,
                new UIDifficultySetDialogParam
                {
                    DifficultyLevel = Setting.DifficultyLevel,
                    OnClickClose = () => Stacker.Pop(),
                    canHideAnimation = false,
                }
            );
        });

    /// <summary>
    /// `Setting` stays untouched until the answer arrives. That is what lets `ShowServerSettings`
    /// bring back the old button after a refusal.
    /// </summary>
    void OnGyroSensitivityChanged(int id) =>
        Send(
            new UserSettingUpdateGyroscopeSensitivityApi
            {
                Param = { GyroscopeSensitivity = (GyroscopeSensitivity)id },
            },
            response => Setting.GyroscopeSensitivity = response.UserSetting.GyroscopeSensitivity
        );

    void OnSwipeSensitivityChanged(int id) =>
        Send(
            new UserSettingUpdateSwipeSensitivityApi { Param = { SwipeSensitivity = (SwipeSensitivity)id } },
            response => Setting.SwipeSensitivity = response.UserSetting.SwipeSensitivity
        );

    /// <summary>Sends a setting to the server. When it is refused, the buttons show the old one again.</summary>
    void Send<TReq, TRes>(Api<TReq, TRes> api, Action<TRes> onSuccess)
        where TReq : class, new()
        where TRes : class => NetworkManager.I.Request(api, onSuccess, ShowServerSettings);

    /// <summary>
    /// The switch passes the state it had before the tap, so the new one is its opposite; the
    /// returned future tells the switch what to show.
    /// </summary>
    IFuture<bool> OnChangeGyro(bool wasOn)
    {
        m_mapData.SetBattleShootingGyro(!wasOn);
        // Called after the new value is set, since it reads the map data to choose the blind.
        ShowSensitivity();
        return Changed(!wasOn);
    }

    IFuture<bool> OnChangeVibration(bool wasOn)
    {
        m_mapData.SetVibration(!wasOn);
        return Changed(!wasOn);
    }

    /// <summary>
    /// Nothing has to be waited for here, so the future is already complete when the switch gets
    /// it.
    /// </summary>
    static IFuture<bool> Changed(bool isOn)
    {
        SaveData.I.Save();
        return FutureHelper.Success(isOn);
    }

    /// <summary>
    /// Makes no sound, so that `OnOpen` can use it too; `OnClickTub` adds the sound for a tap. The
    /// button of the open page is disabled and can't be chosen again.
    /// </summary>
    void ChangeTub(bool isOption)
    {
        m_Option.ActiveSelf = isOption;
        m_System.ActiveSelf = !isOption;
        m_TubOptionButton.Interactable = !isOption;
        m_TubSystemButton.Interactable = isOption;
        foreach (var graphic in m_TubOptions)
            graphic.Color = isOption ? m_SelectedColor : m_DefaultColor;
        foreach (var graphic in m_TubSystems)
            graphic.Color = isOption ? m_DefaultColor : m_SelectedColor;
    }

    public void OnClickOption() => OnClickTub(true);

    public void OnClickSystem() => OnClickTub(false);

    void OnClickTub(bool isOption)
    {
        SoundManager.I.PlaySe(SoundId.SE.ButtonTab);
        ChangeTub(isOption);
    }

    public void OnClickAccount() =>
        Stacker.Push<UIAccountSettingDialog>(
            UIAccountSettingDialog.AssetPath,
            new UIAccountSettingParam { OnBack = () => Stacker.Pop() }
        );

    void OnClickPermissions() => UserPermissionUtility.OpenSettings();

    void OnClickHiddenUsers() =>
        UIManager.I.OpenYesNoDialog("", "ライブでかくした人たちのコメントとギフトを、また出しますか？", () =>
        {
            // Runs only after a yes. It clears the whole list of hidden people, not single ones,
            // and saves at once.
            SaveData.I.Live.ResetBlockUsers();
            SaveData.I.Save();
            m_HiddenUsers.ActiveSelf = false;
        });

    /// <summary>
    /// Only asks and passes the wish on: after a yes the clearing is left to whoever handles the
    /// scene event.
    /// </summary>
    public void OnClickCasheClear() =>
        UIManager.I.OpenYesNoDialog(
            MessageDataManager.I.GetMessage(MessageId.CommonData.ClearCacheConfirmTitle),
            MessageId.CommonData.ClearCacheConfirmMsg,
            () => AppGameSceneManager.Dispatch(AppGameScene.AbstractEvent.CacheClear)
        );

    public void OnClickBack() => Stacker.Pop();

    protected override void OnBackKey() => OnClickBack();
}
