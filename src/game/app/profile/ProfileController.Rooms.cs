/*
 * Leads from the profile to a room or to the AR scene, and notes in a SceneParam what to open on
 * the way back. The room ways ask the player first in AskToLeave, while OnAR enters at once; both
 * let AddHistoryUI write the list of screens. It puts the top profile first, then the ranking,
 * then the first profile, and ReOpen takes them in that same order. Whoever changes one side must
 * change the other.
 */
using System.Globalization;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;
using ReOpenUIParam = Brevant.MyRoomScene.ReOpenUIParam;
using SceneParam = Brevant.MyRoomScene.SceneParam;
using UIStackInfo = Brevant.MyRoomScene.ReOpenUIParam.UIStackInfo;

namespace Brevant;

/// <summary>The ways from a profile into a room, also into the player's own, and what will be open when he comes back.</summary>
public sealed partial class ProfileController
{
    [EventHandler(UIProfileDialog.Event.Header)]
    void OnHeader() =>
        AskToLeave(MessageId.CommonData.ProfileEditConfirmMessageTakePhoto, () =>
            new SceneParam { ToState = MyRoomState.Transition.Photo, PrevUseType = SceneParam.PrevUse.Photo }
        );

    [EventHandler(UIProfileDialog.Event.Room)]
    void OnRoom() =>
        AskToLeave(MessageId.CommonData.ProfileEditConfirmMessageMoveMyRoom, () =>
            new SceneParam { ToState = MyRoomState.Transition.Edit, UserId = UserId }
        );

    [EventHandler(UIProfileDialog.Event.AR)]
    void OnAR(int pellomaId)
    {
        // Carries nothing but the way back; the performer's id goes to the AR scene separately.
        var way = new SceneParam();
        AddHistoryUI(way, AppGameSceneManager.Instance!.GetCurrentScene()!);
        ProfileARScene.Enter(pellomaId, way);
    }

    /// <summary>
    /// The parameter comes as a function, so it is made only after the player has said yes.
    /// </summary>
    void AskToLeave(MessageId.CommonData question, Func<SceneParam> makeParam) =>
        UIManager.I.OpenYesNoDialog("", question, () =>
        {
            var (scenes, param) = (AppGameSceneManager.Instance!, makeParam());
            // The room replaces a live together with the game that runs over it; afterwards the player returns to the live.
            var scene = scenes.PeekScene(1) as LiveScene ?? scenes.GetCurrentScene()!;
            // Must come before the change of scene, since it reads the stack and the parameter of
            // the scene that is being left. From one room to another the way goes through
            // MyRoomReloadScene.
            AddHistoryUI(param, scene);
            scenes.Change(scene, scene is MyRoomScene ? typeof(MyRoomReloadScene) : typeof(MyRoomScene), param);
        });

    void AddHistoryUI(SceneParam sceneParam, AppGameScene scene)
    {
        var screens = new List<UIStackInfo>();
        // The top profile is this controller's own, so its parameter can be made from the fields.
        AddIfStacked<UIProfileDialog>(
            screens,
            new Param
            {
                UserId = UserId,
                IsDisableRanking = IsDisableRanking,
                Stacker = Stacker,
            }
        );
        AddRanking(screens);
        CheckReOpenUIStackFirstProfile(screens);
        object? carried = null;
        // Each kind of scene adds what it needs for the return: a room and the map their menus, a
        // live only its own parameter. In any other scene just the profiles and the ranking are
        // noted.
        switch (scene)
        {
            case MyRoomScene room:
                AddMenus(screens);
                carried = room.Param?.TransitionParam;
                if (room.IsEditState())
                {
                    // The room's own parameter is changed in place, so that the player comes back
                    // to editing and not to the state in which he first entered.
                    var returning = room.Param ?? new SceneParam();
                    returning.ToState = MyRoomState.Transition.Edit;
                    sceneParam.PrevSceneParam = returning;
                }
                break;
            case MapScene map:
                AddMenus(screens);
                screens.Add(new UIStackInfo { Type = typeof(UIMapPauseMenu) });
                carried = map.Param?.TransitionParam;
                break;
            case LiveScene live:
                sceneParam.PrevSceneParam = live.Param;
                break;
        }
        // The scene may itself have been entered with screens still to be opened. They go behind
        // the new ones, so a second trip doesn't lose the first; those already opened again are
        // left out.
        if (carried is ReOpenUIParam { UIStacks: { } earlier })
            screens.AddRange(earlier.Where(info => !info.IsReOpened));
        sceneParam.PrevSceneType = scene.GetType();
        sceneParam.ReOpenUI = new ReOpenUIParam { UIStacks = [.. screens] };
    }

    /// <summary>Opens the profile again from which the player went to look at a room, behind it the ranking from which he had come, and then his first profile.</summary>
    public static void ReOpen(ReOpenUIParam screens, IDispatcher dispatcher, UIStacker stacker, Action? onClose)
    {
        // Each step is the callback of the one before. With profile B over a ranking over profile
        // A, B opens first, its closing requests the ranking, and the ranking is given the
        // callback that opens A, which ends in onClose. Without a noted ranking, onClose follows B
        // directly.
        OpenProfile(() =>
        {
            if (screens.Take<UIFavoriteRanking>()?.Param is UIFavoriteRankingParam ranking)
                UIRankingInfo.RequestRankingInfo(
                    dispatcher,
                    stacker,
                    ranking.PellomaId.ToString(CultureInfo.InvariantCulture),
                    ranking.IsLatest,
                    () => OpenProfile(onClose)
                );
            else
                onClose?.Invoke();
        });

        void OpenProfile(Action? next)
        {
            // The parameter is made anew because the noted one holds the stacker of the scene that
            // was left. If no profile is noted, the chain simply goes on.
            if (screens.Take<UIProfileDialog>()?.Param is Param profile)
                Setup(
                    new Param
                    {
                        UserId = profile.UserId,
                        IsDisableRanking = profile.IsDisableRanking,
                        Stacker = stacker,
                    },
                    next
                );
            else
                next?.Invoke();
        }
    }

    void AddMenus(List<UIStackInfo> screens)
    {
        AddIfStacked<UILiveMenu>(screens, null);
        AddIfStacked<UIMenu>(screens, null);
    }

    void AddRanking(List<UIStackInfo> screens)
    {
        // Performer and period are read from the open ranking, since ReOpen needs both to request
        // the same one again.
        if (Stacker.Get<UIFavoriteRanking>() is { } ranking)
            AddIfStacked<UIFavoriteRanking>(
                screens,
                new UIFavoriteRankingParam(true) { IsLatest = ranking.IsLatest, PellomaId = ranking.PellomaId }
            );
    }

    /// <summary>When the top profile was opened from a ranking, adds the profile from which that ranking was opened.</summary>
    void CheckReOpenUIStackFirstProfile(List<UIStackInfo> screens)
    {
        if (!Stacker.IsStacked<UIFavoriteRanking>())
            return;
        // A profile opened from a ranking has IsDisableRanking set, so the first one without it is
        // the profile that led there. Screens lower in the stack may be inactive, hence the search
        // through inactive ones too.
        if (
            Stacker
                .Object.GetAllInChildren<UIProfileDialog>(inactiveToo: true)
                .FirstOrDefault(profile => !profile.IsDisableRanking) is
            { } first
        )
            screens.Add(
                new UIStackInfo
                {
                    Type = typeof(UIProfileDialog),
                    Param = new Param { UserId = first.UserId, Stacker = Stacker },
                }
            );
    }

    void AddIfStacked<T>(List<UIStackInfo> screens, object? param)
    {
        if (Stacker.IsStacked(typeof(T)))
            screens.Add(new UIStackInfo { Type = typeof(T), Param = param });
    }
}
