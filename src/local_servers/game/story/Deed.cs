namespace LocalServers.Game;

/// What a user does in the town and at home. Rules that see one happen report it to `Deeds`; quests and the story wait for them.
/// What it was done with goes along in words: the name of an enemy, the id of a gift, or the kinds named here.
enum Deed
{
    /// With the enemy's name.
    Defeat,

    /// Also reported beside `Defeat`, with the names of all: within 20 seconds, without a miss, by a shot that bounced off the ground.
    QuickDefeat,
    PerfectDefeat,
    BounceDefeat,

    /// With the id of the quest that led to him, if one did.
    DefeatBoss,

    /// With the gift's id.
    CompleteGift,

    /// In a live, with the gift's id.
    GiveGift,

    /// `Gold`, `Dungeon`
    OpenTreasure,

    /// The chest that a quest had put where it leads, with the quest's id.
    Reach,

    /// `Large`
    CatchFish,

    /// `Tree`, `TrafficLight`: so many pieces.
    PickUp,

    /// With the town's id, and `Radio` while it plays.
    VisitTown,
    VisitStation,

    /// With the `LocationSourceType` of the shop.
    EnterShop,

    /// With the box's id.
    VisitPost,

    /// Its reward has been taken, with its id.
    FinishQuest,
    SendLetter,
    TakeHeliport,
    EnterPrefecture,

    /// A cell of the folding map that nobody has seen yet.
    Explore,
    WalkFarther,
    ChangeLeg,

    /// `Sofa`
    PlaceFurniture,
    WidenRoom,
    DeliverStone,
}
