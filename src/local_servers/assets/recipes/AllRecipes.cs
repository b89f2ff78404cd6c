/*
 * Holds one instance of each recipe in a fixed list, in the form that `Packer` takes, which asks
 * each for its files and groups them into bundles by path.
 */
using LocalServers.Assets.Recipes.Stories;

namespace LocalServers.Assets.Recipes;

/// <summary>Everything that makes content.</summary>
static class AllRecipes
{
    /// <summary>
    /// The initializer runs once, so the same instances serve every reader of the list, and as
    /// files may be made on any thread, a recipe that keeps state must guard it. `Packer` groups by
    /// path without ending, so two recipes that use one name share a bundle.
    /// </summary>
    public static IReadOnlyList<IRecipe> List { get; } =
    [
        new MessageTables(),
        new Atlases(),
        new PerformerCards(),
        new MedalRecipe(),
        new PerformerMotions(),
        new SoundRecipe(),
        new RadioRecipe(),
        new PictureRecipe(),
        new QuestPictures(),
        new GiftRecipe(),
        new AccessoryRecipe(),
        new FurnitureRecipe(),
        new RoomRecipe(),
        new RobotRecipe(),
        new EnemyRecipe(),
        new ParcelRecipe(),
        new CutSceneModels(),
        new CutScenePlaces(),
        new FindsRecipe(),
        new GameThingRecipe(),
        new StageThingRecipe(),
        new BattleRecipe(),
        new BattleWords(),
        new TimerDigits(),
        new TownRecipe(),
        new FlightRecipe(),
        new RouletteRecipe(),
        new KeeperRecipe(),
        new DungeonRecipe(),
        new DoorRecipe(),
        new SignboardRecipe(),
        new TipTexts(),
        new GuidePages(),
        new StoryPictures(),
        new StoryRecipe(),
        new GroundRecipe(),
        new MapViewRecipe(),
        new WaysRecipe(),
        new StationMapRecipe(),
    ];
}
