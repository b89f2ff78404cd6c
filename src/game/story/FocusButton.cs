namespace Brevant;

/// <summary>The buttons to which a story can lead the player (`BgFocusButton`). Whoever owns one does what it does when `BgFocusButton.Event.Push` names it.</summary>
public enum FocusButton
{
    // In the room, while he arranges it.
    RoomShop = 1001,
    RoomArticle = 1002,
    RoomPut = 1003,
    RoomStore = 1004,

    // The folding map: in the lesson about the first quest, and in the story.
    QuestMap = 2003,
    QuestIcon = 2004,
    QuestDestination = 2005,
    MiniMap = 2101,
    CloseMiniMap = 2102,

    // What wakes the robot in its tent, and strengthens it on the way.
    TentBag = 2201,
    BagItem = 2202,
    UseItem = 2203,
    Charge = 2300,
    ChargeItem = 2301,
    Radio = 2400,
}
