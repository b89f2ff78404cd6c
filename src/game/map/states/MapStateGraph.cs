/*
 * Builds the map's state machine in two layers. Build adds the outer states and links them round
 * the walk, then BuildMain does the same for the sub states inside the main state, and finally the
 * mini game and fishing add their own steps. A link is made of a state, a key and a target, so the
 * same key can lead to different places from different states. Build is given a scene whose
 * StateManager exists already, and returns the two states its caller needs to start the map.
 */
using Sub = MapStateMain.SubTransition;
using To = MapState.Transition;

/// <summary>The transitions between the map's states. One that the current state doesn't have is ignored.</summary>
static class MapStateGraph
{
    /// <summary>The first state is where the map begins. Each excursion from the walk leads back to it.</summary>
    public static (MapStateStart Start, MapStateMain Main) Build(MapScene scene)
    {
        var start = scene.AddState<MapStateStart>();
        var main = scene.AddState<MapStateMain>();
        var opening = scene.AddState<MapStateShootingOpeningGyro>();
        var openingBoss = scene.AddState<MapStateShootingOpeningGyroBoss>();
        var battle = scene.AddState<MapStateShootingGyro>();
        var result = scene.AddState<MapStateShootingResultGyro>();
        var resultBoss = scene.AddState<MapStateShootingResultGyroLimitedBoss>();
        var restore = scene.AddState<MapStateShootingRestore>();
        var finish = scene.AddState<MapStateShootingFinish>();
        var eventClear = scene.AddState<MapStateShootingEventClear>();
        var storyOpening = scene.AddState<MapStateShootingOpeningStory>();
        var storyBattle = scene.AddState<MapStateShootingStory>();
        var storyBattleResult = scene.AddState<MapStateShootingResultStory>();
        var transportation = scene.AddState<MapStateTransportation>();
        var letter = scene.AddState<MapStateLetter>();
        var destination = scene.AddState<MapStateDestination>();
        var storySelect = scene.AddState<MapStateStorySelect>();
        var storyArrival = scene.AddState<MapStateStoryArrival>();
        var storyClear = scene.AddState<MapStateStoryClear>();
        var storyResult = scene.AddState<MapStateStoryResult>();
        var signboard = scene.AddState<MapStateSignboardArrival>();
        var regionChange = scene.AddState<MapStateRegionChange>();
        var informationSpot = scene.AddState<MapStateInformationSpotArrival>();
        var rescue = scene.AddState<MapStateRescueBreakLeg>();

        // Each pair reads as "by this key, to that state", and holds only for `from`. A new state
        // needs a link into it and one out, or it can't be reached or left.
        void Link(MapState from, params (To By, MapState To)[] ways)
        {
            foreach (var (by, to) in ways)
                scene.StateManager!.StrictTransition(from, to, by);
        }

        // Two keys, ShootingOpeningGyroBoss and ShootingOpeningGyroContinuous, lead to the same
        // opening. StoryResult and ShootingOpeningStory are absent, as they are reached only
        // through other states.
        Link(
            main,
            (To.GoBreakLegRescue, rescue),
            (To.ShootingOpeningGyro, opening),
            (To.ShootingOpeningGyroBoss, openingBoss),
            (To.ShootingOpeningGyroContinuous, openingBoss),
            (To.SignboardArrival, signboard),
            (To.StoryArrival, storyArrival),
            (To.StoryClear, storyClear),
            (To.Transportation, transportation),
            (To.Letter, letter),
            (To.Destination, destination),
            (To.StorySelect, storySelect),
            (To.RegionChange, regionChange),
            (To.InformationSpotArrival, informationSpot)
        );
        // These may go straight back to the walk. The results, restore, event clear, story clear
        // and story result are left out on purpose of the flow: they get back only by way of
        // `finish`, to which each of them has a link.
        foreach (
            var state in (MapState[])
                [
                    start,
                    rescue,
                    opening,
                    openingBoss,
                    storyOpening,
                    battle,
                    finish,
                    storyBattle,
                    signboard,
                    storyArrival,
                    transportation,
                    letter,
                    destination,
                    storySelect,
                    regionChange,
                    informationSpot,
                ]
        )
            Link(state, (To.Main, main));
        Link(opening, (To.Shooting, battle));
        Link(openingBoss, (To.Shooting, battle));
        // A common battle runs main, opening, battle, result, restore, finish, main. The key
        // chosen here decides which of the two result states follows.
        Link(battle, (To.ShootingResult, result), (To.ShootingResultLimBoss, resultBoss));
        Link(result, (To.ShootingRestore, restore), (To.ShootingFinish, finish), (To.StoryClear, storyClear));
        // Unlike the common result, this one has no direct way to `storyClear`; that is reached
        // through `restore`.
        Link(resultBoss, (To.ShootingRestore, restore), (To.ShootingFinish, finish));
        Link(
            restore,
            (To.ShootingFinish, finish),
            (To.ShootingEventClear, eventClear),
            (To.StoryClear, storyClear),
            (To.StoryResult, storyResult)
        );
        Link(eventClear, (To.ShootingFinish, finish));
        // Shooting and ShootingResult are used again here, but from the story's own states, so
        // they lead to the story's battle and result and not to the common ones.
        Link(storyOpening, (To.Shooting, storyBattle));
        Link(storyBattle, (To.ShootingResult, storyBattleResult));
        Link(
            storyBattleResult,
            (To.StoryClear, storyClear),
            (To.ShootingRestore, restore),
            (To.ShootingFinish, finish)
        );
        // The only way into a story battle. An arrival without a battle goes on to the clear or
        // result state, or back to the walk.
        Link(
            storyArrival,
            (To.StoryClear, storyClear),
            (To.StoryResult, storyResult),
            (To.ShootingOpeningStory, storyOpening)
        );
        Link(storyClear, (To.ShootingFinish, finish), (To.StoryResult, storyResult));
        Link(storyResult, (To.ShootingFinish, finish));
        // These two lead to each other, so the player can look at the stories and return to the
        // folding map.
        Link(destination, (To.StorySelect, storySelect));
        Link(storySelect, (To.Destination, destination));

        BuildMain(scene, main);
        return (start, main);
    }

    /// <summary>
    /// Sub states live inside `main` and are linked by SubTransition keys, apart from the outer
    /// keys above.
    /// </summary>
    static void BuildMain(MapScene scene, MapStateMain main)
    {
        T Add<T>()
            where T : MapSubState<MapStateMain>, new() => scene.AddSubState(new T(), main);

        // Kept out of `subs`, so no link made below can lead back to it.
        var boot = Add<MapStateMainBoot>();
        // These two are held under their own types because AddSteps is called on them at the end,
        // and `subs` gives back only a MapState.
        var miniGame = new MapStateMainMiniGame();
        var fishing = new MapStateMainFishing();
        // The key of a sub state is also the key of each transition to it, so one value is enough
        // to name a way in Link.
        var subs = new Dictionary<Sub, MapState>
        {
            [Sub.Default] = Add<MapStateMainDefault>(),
            [Sub.Drop] = Add<MapStateMainDrop>(),
            [Sub.RankUp] = Add<MapStateMainRankUp>(),
            [Sub.UIPopUp] = Add<MapStateMainUIPopUp>(),
            [Sub.Tent] = Add<MapStateMainTent>(),
            [Sub.Pause] = Add<MapStateMainPause>(),
            [Sub.Custom] = Add<MapStateMainCustom>(),
            [Sub.Facility] = Add<MapStateMainFacility>(),
            [Sub.MiniGame] = scene.AddSubState(miniGame, main),
            [Sub.Fishing] = scene.AddSubState(fishing, main),
            [Sub.QuestResult] = Add<MapStateMainQuestResult>(),
            [Sub.RegionChange] = Add<MapStateMainRegionChange>(),
            [Sub.OpenTreasure] = Add<MapStateMainOpenTreasure>(),
            [Sub.AlterDirection] = Add<MapStateMainAlterDirection>(),
            [Sub.Help] = Add<MapStateMainHelp>(),
            [Sub.StaminaTutorial] = Add<MapStateMainStaminaTutorial>(),
        };

        void Link(MapState from, params Sub[] ways)
        {
            // A key that isn't in `subs` throws here, while the map is being built.
            foreach (var way in ways)
                scene.StateManager!.StrictTransition(from, subs[way], way);
        }

        Link(
            boot,
            Sub.Default,
            Sub.Drop,
            Sub.UIPopUp,
            Sub.Tent,
            Sub.Pause,
            Sub.Custom,
            Sub.Facility,
            Sub.Fishing,
            Sub.QuestResult
        );
        // RankUp and MiniGame are missing here: the first is reached only from Drop, the second
        // only from Facility.
        Link(
            subs[Sub.Default],
            Sub.Drop,
            Sub.UIPopUp,
            Sub.OpenTreasure,
            Sub.AlterDirection,
            Sub.Tent,
            Sub.Pause,
            Sub.Facility,
            Sub.Custom,
            Sub.Fishing,
            Sub.QuestResult,
            Sub.RegionChange,
            Sub.Help,
            Sub.StaminaTutorial
        );
        Link(subs[Sub.Drop], Sub.Default, Sub.RankUp, Sub.Pause, Sub.Fishing);
        Link(subs[Sub.RankUp], Sub.Default);
        Link(subs[Sub.UIPopUp], Sub.Default, Sub.Tent, Sub.Pause, Sub.Help);
        Link(subs[Sub.Tent], Sub.Default, Sub.UIPopUp, Sub.Pause, Sub.Custom, Sub.Help);
        Link(subs[Sub.Pause], Sub.Default, Sub.Tent, Sub.Custom, Sub.UIPopUp);
        Link(subs[Sub.Custom], Sub.Pause, Sub.Tent, Sub.Default);
        // A mini game is entered from the facility and returns to it, so unlike the other sub
        // states it has no link to Default.
        Link(subs[Sub.Facility], Sub.Default, Sub.MiniGame, Sub.QuestResult);
        Link(subs[Sub.MiniGame], Sub.Facility);
        Link(subs[Sub.Fishing], Sub.Default);
        // The result can be shown during the walk or inside a facility, and so has a way back to
        // both.
        Link(subs[Sub.QuestResult], Sub.Default, Sub.Facility);
        // Offers what Default offers, except Drop and itself, and adds the way back to Default. A
        // sub state added to Default's list may need a place here too.
        Link(
            subs[Sub.RegionChange],
            Sub.Default,
            Sub.Pause,
            Sub.OpenTreasure,
            Sub.Facility,
            Sub.Fishing,
            Sub.Custom,
            Sub.UIPopUp,
            Sub.Tent,
            Sub.AlterDirection,
            Sub.QuestResult,
            Sub.Help,
            Sub.StaminaTutorial
        );
        Link(subs[Sub.OpenTreasure], Sub.Default);
        Link(subs[Sub.AlterDirection], Sub.Default);
        Link(subs[Sub.Help], Sub.Default, Sub.Tent, Sub.UIPopUp);
        Link(subs[Sub.StaminaTutorial], Sub.Default);
        // Comes after both have been added to the scene as sub states of `main`, and gives each
        // its inner steps.
        miniGame.AddSteps(scene);
        fishing.AddSteps(scene);
    }
}
