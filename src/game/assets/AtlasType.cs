/*
 * Names the atlases in code. `AtlasUtility` builds its lookup from the members' names, ignoring
 * case, so a rename changes which tags are recognised, and two names that differ only in case
 * would make the lookup throw.
 */
namespace Brevant;

/// The atlases of the game's pictures; a member's name is the atlas's.
public enum AtlasType
{
    /// <summary>
    /// `None` has to stay zero: it is the default that `AtlasUtility.GetType` returns for an
    /// unknown tag.
    /// </summary>
    None, APresent, AR, AccountSetting, Book, Cast, CommonUI, Custom, Debug, Event, Favorite, FavoriteSelect, Fishing, Header, ItemList, Letter,
    LiveActorName, LiveAmida, LiveArchive, LiveArchiveControl, LiveBingo, LiveBird, LiveChat, LiveCommon, LiveDescription, LiveFieldBattle,
    LiveFruits, LiveGift, LiveHighAndLow, LiveIndicator, LiveInformationBanner, LiveKingdom, LiveLetter, LiveLpgTitle, LiveMeteo, LiveMinority,
    LiveMole, LiveOneOnOne, LivePenguin, LivePointInfo, LivePrivateChat, LiveQuiz, LiveRanking, LiveRewardList, LiveRocket, LiveRps, LiveShinobi,
    LiveShow, LiveTop, LiveTutorial, LiveUFO, LiveWatch, LiveZombie, LoginBonus, Map, MapBattle, MapFacility, MapMileage, MapMoveTalk, MapNotice,
    MapOutGame, MapQuest, MapRadio, Member, Menu, Message, MiniGameCasino, MiniGameCommon, MiniGameRace, MiniMap, Mission, MyRoom, News, Option,
    PostOffice, PresentBox, Profile, Register, Shop, Tutorial, VRAuth, VRCommon, VRDemo, VRLink, VRLive, YellCommon,
}
