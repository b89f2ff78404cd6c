/*
 * Shows the short notices of a fight: items found, hits, fighters who are out and the performer's
 * words. Setup binds a notice to the dispatcher and hides it. Its event handler then calls
 * ShowAgain, which turns it on and starts the countdown, and fills in texts and pictures; OnFrame
 * hides it when the time is up. Kinds that look alike share their filling in an abstract base and
 * differ in the event they answer.
 */
using Brevant.Realtime;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Says for a moment what has happened. A newer one takes its place at once.</summary>
public abstract class FieldBattleAnnouncement : Component
{
    /// <summary>
    /// In seconds.
    /// </summary>
    const float Time = 2.6f;

    /// <summary>
    /// Null means not bound. Setup relies on this to bind only once, and Release resets it so that
    /// Setup can bind again.
    /// </summary>
    IDispatcher? m_Dispatcher;
    AtlasSpriteSetter? m_atlasSpriteSetter;
    float m_Rest;

    /// <summary>
    /// A repeated call keeps the first dispatcher and only hides the notice again.
    /// </summary>
    public void Setup(IDispatcher dispatcher)
    {
        if (m_Dispatcher is null)
            (m_Dispatcher = dispatcher).Bind(this);
        OnUiInGameEnable();
    }

    public void Release()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    /// <summary>
    /// Also runs when the game screen is enabled, so a notice left from before doesn't show up with
    /// it.
    /// </summary>
    [EventHandler(UIFieldBattle_InGame.Event.OnEnable)]
    void OnUiInGameEnable() => Object.ActiveSelf = false;

    /// <summary>
    /// Turning the object off first makes it go through activation again even while an earlier
    /// notice is still showing. The countdown starts anew, so the newer notice gets its full time.
    /// </summary>
    protected void ShowAgain()
    {
        Object.ActiveSelf = false;
        Object.ActiveSelf = true;
        m_Rest = Time;
    }

    protected override void OnFrame()
    {
        if ((m_Rest -= Clock.Delta) < 0)
            Object.ActiveSelf = false;
    }

    /// <summary>
    /// Unbinds here as well, so the dispatcher doesn't call a destroyed notice when nobody has
    /// called Release.
    /// </summary>
    protected override void OnDestroyed()
    {
        Release();
        m_atlasSpriteSetter?.Dispose();
    }

    /// <summary>Shows the item of that number.</summary>
    protected void SetSpriteIcon(Image image, int id) => SetPicture(image, $"fieldbattle_Icon_{id:D8}");

    /// <summary>Shows the performer of that number.</summary>
    protected void SetSpriteActor(Image image, int id) => SetPicture(image, $"FieldBattle_Catin_Actor_{id:D8}");

    /// <summary>
    /// The setter is made on first use and tied to the image given then; later calls reuse it. A
    /// subclass therefore has to pass the same image each time. Numbers are padded to eight digits,
    /// so item 42 becomes fieldbattle_Icon_00000042.
    /// </summary>
    void SetPicture(Image image, string name) =>
        (m_atlasSpriteSetter ??= new AtlasSpriteSetter(AtlasType.LiveFieldBattle, image)).Set(name);

    /// <summary>Without a new picture the one before stays.</summary>
    protected static void Set(Image image, Sprite? sprite) => image.Sprite = sprite ?? image.Sprite;

    /// <summary>
    /// With 3 left it says that three more are needed for victory; at 0 or below the line is
    /// hidden.
    /// </summary>
    protected static void ShowRest(Text text, int rest)
    {
        text.Object.ActiveSelf = rest > 0;
        text.Value = $"勝利まであと{rest}人";
    }
}

/// <summary>A fighter, and the item that he has found.</summary>
public class ParamGetItem
{
    public string ItemName = "";
    /// <summary>
    /// Picks the icon in the atlas; the name shown comes separately in ItemName.
    /// </summary>
    public int ObjectID;
    public string UserName = "";
    /// <summary>
    /// Null leaves the icon of the fighter announced before.
    /// </summary>
    public Sprite? UserIcon;
}

/// <summary>
/// Both banners fill themselves here. A subclass adds only its event, and with that the sender
/// decides which of the two appears.
/// </summary>
public abstract class FieldBattleFindBanner : FieldBattleAnnouncement
{
    Text m_UserName,
        m_ItemName;
    Image m_UserIcon,
        m_ItemImage;

    protected void Show(ParamGetItem param)
    {
        ShowAgain();
        SetSpriteIcon(m_ItemImage, param.ObjectID);
        m_UserName.Value = param.UserName;
        m_ItemName.Value = param.ItemName;
        Set(m_UserIcon, param.UserIcon);
    }
}

public sealed class UIFieldBattle_InGame_Banner_Actor : FieldBattleFindBanner
{
    public enum Event
    {
        ActorPlayerGetItem = 0,
    }

    [EventHandler(Event.ActorPlayerGetItem)]
    void OnActorPlayerGetItem(ParamGetItem param) => Show(param);
}

public sealed class UIFieldBattle_InGame_Banner_UserPlayer : FieldBattleFindBanner
{
    public enum Event
    {
        UserPlayerGetItem = 0,
    }

    [EventHandler(Event.UserPlayerGetItem)]
    void OnUserPlayerGetItem(ParamGetItem param) => Show(param);
}

public sealed class UIFieldBattle_InGame_Banner_UserPlayer_Dead : FieldBattleAnnouncement
{
    Text m_textBottom;

    public enum Event
    {
        UserPlayerDead = 0,
    }

    public class ParamUserPlayerDead
    {
        public int RestNum;
    }

    [EventHandler(Event.UserPlayerDead)]
    void OnUserPlayerDead(ParamUserPlayerDead param)
    {
        ShowAgain();
        // Below 1 it says that all are out, otherwise how many remain: 3 gives 残り3人.
        m_textBottom.Value = param.RestNum < 1 ? "全滅" : $"残り{param.RestNum}人";
    }
}

public sealed class UIFieldBattle_InGame_Cutin_CenterMessage_GetItem : FieldBattleAnnouncement
{
    Text m_CenterMessage;
    Image m_ItemImage;

    public enum Event
    {
        LocalPlayerGetItem = 0,
    }

    public class ParamLocalPlayerGetItem
    {
        public int ObjectID;
        public string Name = "";
    }

    /// <summary>
    /// Meant for the finder himself, so it names the item but no fighter.
    /// </summary>
    [EventHandler(Event.LocalPlayerGetItem)]
    void OnLocalPlayerGetItem(ParamLocalPlayerGetItem param)
    {
        ShowAgain();
        m_CenterMessage.Value = $"{param.Name}を手に入れた";
        SetSpriteIcon(m_ItemImage, param.ObjectID);
    }
}

public sealed class UIFieldBattle_InGame_Cutin_CenterMessage_Damage : FieldBattleAnnouncement
{
    Text m_CenterMessage;

    public enum Event
    {
        LocalPlayerDamage = 0,
    }

    public class ParamLocalPlayerDamage
    {
        public string DamageName = "";
    }

    [EventHandler(Event.LocalPlayerDamage)]
    void OnLocalPlayerDamage(ParamLocalPlayerDamage param)
    {
        ShowAgain();
        m_CenterMessage.Value = $"{param.DamageName}がヒット！";
    }
}

/// <summary>Announces that a viewer is out.</summary>
public class ParamUserPlayerKilled
{
    public int RestNum;
    public int ActorID;
    public string UserName = "";
    public Sprite? UserIcon;
}

/// <summary>
/// Shared by the cut-ins for a viewer who is out: his name, his icon and the number still missing
/// for victory.
/// </summary>
public abstract class FieldBattleEndCutin : FieldBattleAnnouncement
{
    Text m_TextRestNum,
        m_UserName;
    Image m_UserIcon;

    protected void Show(ParamUserPlayerKilled param)
    {
        ShowAgain();
        m_UserName.Value = param.UserName;
        Set(m_UserIcon, param.UserIcon);
        ShowRest(m_TextRestNum, param.RestNum);
    }
}

/// <summary>
/// Adds the picture of the performer, chosen by ActorID, to what the base shows.
/// </summary>
public sealed class UIFieldBattle_InGame_Cutin_Kill_UserPlayer : FieldBattleEndCutin
{
    public enum Event
    {
        UserPlayerKilled = 0,
    }

    Image m_ActorImage;

    [EventHandler(Event.UserPlayerKilled)]
    void OnUserPlayerKilled(ParamUserPlayerKilled param)
    {
        Show(param);
        SetSpriteActor(m_ActorImage, param.ActorID);
    }
}

/// <summary>
/// Its Event has the same member name and number as that of the cut-in above but is a type of its
/// own, so the sender picks the cut-in by the enum. ActorID isn't shown here.
/// </summary>
public sealed class UIFieldBattle_InGame_Cutin_Kill_Player_By_Bomb : FieldBattleEndCutin
{
    public enum Event
    {
        UserPlayerKilled = 0,
    }

    [EventHandler(Event.UserPlayerKilled)]
    void OnUserPlayerKilled(ParamUserPlayerKilled param) => Show(param);
}

/// <summary>Shows the performer's words to the fighters.</summary>
public sealed class UIFieldBattle_InGame_Talk : FieldBattleAnnouncement
{
    Text m_Words;

    /// <summary>
    /// Takes the chat event of the live message receiver directly, so each new message replaces the
    /// words and restarts the countdown.
    /// </summary>
    [EventHandler(SyncLiveUserMessageReceiver.Event.ReceiveChat)]
    void OnTalk(SyncLiveChatCommand command)
    {
        ShowAgain();
        m_Words.Value = command.Message;
    }
}

public sealed class UIFieldBattle_InGame_Cutin_Dead_LocalPlayer : FieldBattleAnnouncement
{
    public enum Event
    {
        LocalPlayerDead = 0,
    }

    [EventHandler(Event.LocalPlayerDead)]
    void OnLocalPlayerDead() => ShowAgain();
}
