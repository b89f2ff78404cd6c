/*
 * Switches the snowball fight's screen from panel to panel as the service announces its states.
 * OnOpen binds the dispatcher that comes with the parameter and sets up the nested battle screen
 * for a viewer. From then on the state handlers end in ShowOnly, which picks one status panel or
 * none and decides whether the battle screen is visible. OnClose hides and finishes the nested
 * screen before this one is unbound.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live.Service;

/// <summary>The snowball fight's screen for all who watch the live.</summary>
public sealed class UIFieldBattle : StackableUIBase<UIFieldBattle.Param>, IUILiveDescription
{
    public const string AssetPath = "UI/FieldBattle/UIFieldBattle";

    public Box objectLayerFront;
    public SceneObject objectStatusPrepared,
        objectStatusCreateRoom,
        objectStatusInitialize,
        objectStatusUserSelect,
        objectStatusWaitConnect,
        objectStatusClose;
    public UIFieldBattle_InGame UiInGame;
    IDispatcher? m_Dispatcher;

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
    }

    public enum Event
    {
        Join = 0,
    }

    public LiveGameType GameType => LiveGameType.FieldBattle;
    public Transform GameUIRoot => objectLayerFront;
    public string LogoIcon => "icon_FieldBattle";
    public MessageId.LiveData Description => MessageId.LiveData.FieldBattleDescription;
    public bool ShowRuleSprite => true;

    public override IEnumerator OnOpen(Param? param)
    {
        (m_Dispatcher = param!.Dispatcher).Bind(this);
        ShowOnly(null);
        UiInGame.Object.ActiveSelf = false;
        // With isRealtime false the nested screen acts as a viewer's. The null info leaves the
        // header without fighters until a status event names them.
        UiInGame.Setup(m_Dispatcher, isRealtime: false, null);
        UiInGame.SetUIStacker(Stacker);
        yield return UILiveBackButton.Create(Transform, objectLayerFront, m_Dispatcher, LogoIcon).WaitForCompletion();
        yield return null;
        yield return UILiveDescription.Create(m_Dispatcher, this).WaitForCompletion();
        yield return null;
        yield return null;
    }

    /// <summary>The live answers the back key, not this screen.</summary>
    public override void OnEscape(Action? onComplete) { }

    public override IEnumerator OnClose()
    {
        // Finish ends the nested screen's own binding, and Unbind below ends only this screen's.
        UiInGame.Object.ActiveSelf = false;
        UiInGame.Finish();
        m_Dispatcher?.Unbind(this);
        return base.OnClose();
    }

    /// <summary>
    /// A null panel equals none of the six, so all of them go dark: StartInGame passes null with
    /// isFight true, and only the battle screen remains.
    /// </summary>
    void ShowOnly(SceneObject? panel, bool isFight = false)
    {
        foreach (
            var one in (SceneObject[])
                [
                    objectStatusPrepared,
                    objectStatusCreateRoom,
                    objectStatusInitialize,
                    objectStatusUserSelect,
                    objectStatusWaitConnect,
                    objectStatusClose,
                ]
        )
            one.ActiveSelf = one == panel;
        m_Dispatcher?.Dispatch(UILiveDescription.ReceiveEvent.SetActive, false);
        m_Dispatcher?.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, false);
        UiInGame.Object.ActiveSelf = isFight;
        // Reset empties the header entries, so after a state without a fight the fighters must be
        // announced again before they show.
        if (!isFight)
            UiInGame.Reset();
    }

    [EventHandler(FieldBattleService.StateEvent.Prepared)]
    void StartPrepared() => ShowOnly(objectStatusPrepared);

    [EventHandler(FieldBattleService.StateEvent.CreateRoom)]
    void StartCreateRoom() => ShowOnly(objectStatusCreateRoom);

    [EventHandler(FieldBattleService.StateEvent.Initialize)]
    void StartInisialize() => ShowOnly(objectStatusInitialize);

    [EventHandler(FieldBattleService.StateEvent.UserSelect)]
    void StartUserSelect() => ShowOnly(objectStatusUserSelect);

    /// <summary>
    /// Both waiting states already count as fight, so going on to InGame causes no Reset, and the
    /// fighters filled in while waiting stay in the header.
    /// </summary>
    [EventHandler(FieldBattleService.StateEvent.WaitConnect)]
    [EventHandler(FieldBattleService.StateEvent.WaitConnectActors)]
    void StartWaitConnect() => ShowOnly(objectStatusWaitConnect, isFight: true);

    [EventHandler(FieldBattleService.StateEvent.InGame)]
    void StartInGame() => ShowOnly(null, isFight: true);

    [EventHandler(FieldBattleService.StateEvent.Close)]
    void StartClose() => ShowOnly(objectStatusClose);
}
