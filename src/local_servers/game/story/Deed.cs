namespace LocalServers.Game;

/// <summary>
/// What a user does in the town and at home. Rules that see one happen report it to `Deeds`; quests and the story wait for them.
/// What it was done with goes along in words: the name of an enemy, the id of a gift, or the kinds named here.
/// </summary>
enum Deed
{
    /// <summary>With the enemy's name.</summary>
    Defeat,

    /// <summary>Also reported beside `Defeat`, with the names of all: within 20 seconds, without a miss, by a shot that bounced off the ground.</summary>
    QuickDefeat,
    PerfectDefeat,
    BounceDefeat,

    /// <summary>With the id of the quest that led to him, if one did.</summary>
    DefeatBoss,

    /// <summary>With the gift's id.</summary>
    CompleteGift,

    /// <summary>In a live, with the gift's id.</summary>
    GiveGift,

    /// <summary>`Gold`, `Dungeon`</summary>
    OpenTreasure,

    /// <summary>The chest that a quest had put where it leads, with the quest's id.</summary>
    Reach,

    /// <summary>`Large`</summary>
    CatchFish,

    /// <summary>`Tree`, `TrafficLight`: so many pieces.</summary>
    PickUp,

    /// <summary>With the town's id, and `Radio` while it plays.</summary>
    VisitTown,
    VisitStation,

    /// <summary>With the `FacilityType` of the shop.</summary>
    EnterShop,

    /// <summary>With the box's id.</summary>
    VisitPost,

    /// <summary>Its reward has been taken, with its id. Quests count any: a certain one may be finished before they open.</summary>
    FinishQuest,
    SendLetter,
    TakeHeliport,
    EnterPrefecture,

    /// <summary>A cell of the folding map that nobody has seen yet.</summary>
    Explore,
    WalkFarther,
    ChangeLeg,

    /// <summary>With the name of the piece.</summary>
    PlaceFurniture,
    WidenRoom,
    DeliverStone,
}
