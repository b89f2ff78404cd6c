/*
 * Draws the signs that lie over the field: markers that follow a player, the side a hit came from,
 * rising words and the strength bar. A marker gets its player in Setup; from then on UpdateUI of
 * that player's controller gives it the point to follow, and OnSync replaces the info with newer
 * data. The hit sign, the words and the bar are no markers: the first two run on their own frame
 * step, and the bar moves when its owner calls Show.
 */
using Brevant.Live.Service.FieldBattle;
using Brevant.Realtime.FieldBattle;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Base of the markers over a fighter, or over the point at which he aims.</summary>
public abstract class FieldBattleMarker : Component
{
    IDispatcher? m_Dispatcher;
    /// <summary>
    /// Null until Setup has given a player; such a marker matches nobody and ignores both events.
    /// </summary>
    protected FieldBattleSyncPlayerInfo? m_playerInfo { get; private set; }

    /// <summary>
    /// Binding happens once, but player and canvas are taken over on each call, so a marker can be
    /// given to another player.
    /// </summary>
    public void Setup(IDispatcher dispatcher, FieldBattleSyncPlayerInfo? info, Canvas canvas)
    {
        if (m_Dispatcher is null)
            (m_Dispatcher = dispatcher).Bind(this);
        m_playerInfo = info;
        var chaser = Object.Get<UIChase3DPosition>()!;
        chaser.canvas = canvas;
        chaser.SetDispatcher(dispatcher);
    }

    /// <summary>
    /// Compares ids and not objects, since each accepted sync brings a new info object for the same
    /// player.
    /// </summary>
    public bool IsMatch(FieldBattleSyncPlayerInfo info) =>
        m_playerInfo is not null && m_playerInfo.UserID == info.UserID;

    protected abstract Transform? AnchorOf(FieldBattlePlayerController player);

    /// <summary>
    /// Lets a subclass take more from the controller at the same moment as the anchor.
    /// </summary>
    protected virtual void Follow(FieldBattlePlayerController player) { }

    /// <summary>
    /// The event reaches each marker for whichever player was updated, so those of others are
    /// dropped first.
    /// </summary>
    [EventHandler(FieldBattlePlayerController.Event.UpdateUI)]
    void OnUpdateUI(FieldBattlePlayerController player)
    {
        if (m_playerInfo is null || !player.IsMatchUserID(m_playerInfo.UserID))
            return;
        Object.Get<UIChase3DPosition>()!.Target3D = AnchorOf(player);
        Follow(player);
    }

    [EventHandler(Player.Event.OnSync)]
    void OnSync(FieldBattleSyncPlayerInfo info)
    {
        // IsMatch has to come first, as it also rules out a null info. The revision check keeps a
        // late, older message from overwriting newer data.
        if (IsMatch(info) && Revision.Replaces(info.RevisionNumber, m_playerInfo!.RevisionNumber))
            m_playerInfo = info;
    }
}

/// <summary>Shows the player's aim, and the time until his next throw.</summary>
public sealed class UIFieldBattle_InGameScreen_PlayerActionTargetSight : FieldBattleMarker
{
    public const string AssetPath = "UI/FieldBattle/UIFieldBattle_InGameScreen_PlayerActionTargetSight";
    /// <summary>
    /// Share of the fade per second, so a full fade takes a third of a second.
    /// </summary>
    const float FadeSpeed = 3;

    List<SceneObject> m_SightList = [];
    CanvasGroup m_sightGroup;
    Text m_textActionInfo;
    Image m_imageReloadGauge;
    int m_sightType;
    /// <summary>
    /// Starts at 1, so the first sight is there at once and only a change fades in.
    /// </summary>
    float m_sightFade = 1;

    public enum SightType
    {
        Default = 0,
        Scope = 1,
        Max = 2,
    }

    public enum Event
    {
        SetActive = 0,
        SetTextActionInfo = 1,
        SetReloadGaugeRate = 2,
        SelectSightType = 3,
    }

    protected override Transform AnchorOf(FieldBattlePlayerController player) => player.AimPoint;

    [EventHandler(Event.SetActive)]
    void OnActivate(bool active) => Object.ActiveSelf = active;

    [EventHandler(Event.SetTextActionInfo)]
    void OnText(string text) => m_textActionInfo.Value = text;

    /// <summary>
    /// The rate is held between 0 and 1, so one beyond the range shows as an empty or full gauge.
    /// </summary>
    [EventHandler(Event.SetReloadGaugeRate)]
    void OnReload(float rate) => m_imageReloadGauge.FillAmount = Math.Clamp(rate, 0, 1);

    /// <summary>
    /// Choosing the present type again returns early, otherwise the fade would restart with each
    /// repeat. The type is the index into m_SightList; a number without an entry hides them all.
    /// </summary>
    [EventHandler(Event.SelectSightType)]
    void OnSelect(int type)
    {
        if (type == m_sightType)
            return;
        m_sightType = type;
        m_sightFade = 0;
        for (var i = 0; i < m_SightList.Count; i++)
            m_SightList[i].ActiveSelf = i == type;
    }

    protected override void OnFrame()
    {
        // With frames of 0.1 seconds the alpha goes 0.3, 0.6, 0.9, 1. After that the group is left
        // alone.
        if (m_sightFade < 1)
            m_sightGroup.Alpha = m_sightFade = MathF.Min(1, m_sightFade + Clock.Delta * FadeSpeed);
    }
}

/// <summary>Name and strength over the others, for those who watch.</summary>
public sealed class UIFieldBattle_InGameScreen_PlayerState : FieldBattleMarker
{
    public const string AssetPath = "UI/FieldBattle/UIFieldBattle_InGameScreen_PlayerState";
    static readonly Color Actor = new(1, 0.34f, 0.73f),
        Guest = new(0.01f, 0.89f, 1);

    Text m_name;
    HpBar m_Bar;

    /// <summary>
    /// Null keeps the name that is already shown.
    /// </summary>
    public void SetName(string? name) => m_name.Value = name ?? m_name.Value;

    /// <summary>
    /// False as well while no player is known.
    /// </summary>
    public bool IsDead() => m_playerInfo is { Hp: < 1 };

    protected override Transform AnchorOf(FieldBattlePlayerController player) => player.StatusAnchor;

    protected override void OnFrame()
    {
        if (m_playerInfo is null)
            return;
        var isActor = m_playerInfo.CharacterType == (int)SyncMain.CharacterType.ActorPlayer;
        m_name.Color = isActor ? Actor : Guest;
        // Only a performer's bar is recoloured; a guest's keeps the colour it has.
        if (isActor)
            m_Bar.Color = Actor;
        // Called on each frame even if the strength hasn't changed, because the bar's trailing
        // part moves a step with each call.
        m_Bar.Show(m_playerInfo.Hp);
    }
}

/// <summary>Warns the player of what may come down on him.</summary>
public sealed class UIFieldBattle_InGameScreen_PlayerSubState : FieldBattleMarker
{
    public const string AssetPath = "UI/FieldBattle/UIFieldBattle_InGameScreen_PlayerSubState";

    SceneObject m_goAlertDangerArea;

    protected override Transform AnchorOf(FieldBattlePlayerController player) => player.StatusAnchor;

    protected override void Follow(FieldBattlePlayerController player) =>
        m_goAlertDangerArea.ActiveSelf = player.IsShowDangerArea;
}

/// <summary>Shows a player who was hit from which side that came, until he has had time to turn.</summary>
public sealed class UIFieldBattle_InGame_HitSide : Component
{
    /// <summary>
    /// The sign stands in full for the first 2 seconds and fades during the last 0.5.
    /// </summary>
    const float ShowTime = 2.5f,
        FadeTime = 0.5f;

    CanvasGroup m_Sign;
    HitParam? m_Hit;
    /// <summary>
    /// Starts at 0, so OnFrame returns before it touches m_Hit until the first hit has set both.
    /// </summary>
    float m_Left;

    public enum Event
    {
        Hit = 0,
    }

    /// <summary>
    /// Holds the transforms and not their positions, so the sign keeps turning as either of them
    /// moves.
    /// </summary>
    public record HitParam(Transform Victim, Transform Attacker);

    /// <summary>
    /// A new hit replaces the one before and starts the full time again.
    /// </summary>
    [EventHandler(Event.Hit)]
    void OnHit(HitParam hit)
    {
        m_Hit = hit;
        m_Left = ShowTime;
    }

    protected override void OnFrame()
    {
        m_Left -= Clock.Delta;
        m_Sign.Alpha = Math.Clamp(m_Left / FadeTime, 0, 1);
        // If either is gone, the sign keeps its last angle and still fades out, as the alpha is
        // set before this.
        if (m_Left <= 0 || !m_Hit!.Victim.Exists() || !m_Hit.Attacker.Exists())
            return;
        var (way, ahead) = (m_Hit.Attacker.Position - m_Hit.Victim.Position, m_Hit.Victim.Forward);
        // The difference of two headings on the ground; height plays no part. If the victim looks
        // along Z and the attacker stands towards X, the headings are 90 and 0 degrees, and the
        // sign is turned by -90 about Z.
        var right = MathF.Atan2(way.X, way.Z) - MathF.Atan2(ahead.X, ahead.Z);
        m_Sign.Transform.LocalAngles = new Vector3(0, 0, -float.RadiansToDegrees(right));
    }
}

/// <summary>Words that rise from where something happened.</summary>
public sealed class UIFieldBattle_InGameScreen_PopupText : Component
{
    public const string AssetPath = "UI/FieldBattle/UIFieldBattle_InGameScreen_PopupText";

    Text m_text;
    /// <summary>
    /// LifeTime counts up from 0 in seconds; the limit is 3 unless SetLifeTime changes it.
    /// </summary>
    float LifeTime,
        m_controllLifeTimeMax = 3;
    /// <summary>
    /// Changes per second, added in OnFrame. SetParam sets only the position from the velocity;
    /// turning and scaling are up to whoever sets these fields.
    /// </summary>
    public Vector3 ParamAddLocalPosition,
        ParamAddLocalEulerAngles,
        ParamAddLocalScale;

    public class ParamCreate
    {
        public string text = "";
        public Color color = Color.White;
        public Vector3 velocity,
            offset,
            position;
        public Transform? trns;
    }

    public void Setup(IDispatcher dispatcher, Canvas canvas)
    {
        var chaser = Object.Get<UIChase3DPosition>()!;
        chaser.canvas = canvas;
        chaser.SetDispatcher(dispatcher);
    }

    /// <summary>
    /// The offset is added to the present place of the text, so a second call shifts it further.
    /// The fixed point and the transform are both handed to the chaser.
    /// </summary>
    public void SetParam(ParamCreate param)
    {
        m_text.Value = param.text;
        m_text.Color = param.color;
        ParamAddLocalPosition = param.velocity;
        var chaser = Object.Get<UIChase3DPosition>()!;
        chaser.TargetPos = param.position;
        chaser.Target3D = param.trns;
        m_text.Transform.LocalPosition += param.offset;
    }

    /// <summary>Removes the words after so many seconds; 0 or less lets them stay for ever.</summary>
    public void SetLifeTime(float seconds) => m_controllLifeTimeMax = seconds;

    protected override void OnFrame()
    {
        var (place, seconds) = (m_text.Transform, Clock.Delta);
        // The text moves within its own parent while the chaser looks after the whole object, so
        // the words rise and still stay with their place in the field.
        place.LocalPosition += ParamAddLocalPosition * seconds;
        place.LocalAngles += ParamAddLocalEulerAngles * seconds;
        place.LocalScale += ParamAddLocalScale * seconds;
        LifeTime += seconds;
        if (m_controllLifeTimeMax > 0 && LifeTime >= m_controllLifeTimeMax)
            Object.Destroy();
    }
}

/// <summary>How strong somebody still is. What he loses can be seen for a moment.</summary>
public sealed class HpBar : Component
{
    /// <summary>
    /// Trail is the part of the gap that the back image closes with each call of Show.
    /// </summary>
    const float Full = 1000,
        Trail = 0.1f;

    Image m_Front,
        m_Back;
    Box m_Frame;
    float m_Width,
        m_Right;

    /// <summary>
    /// Remembers the frame as laid out. Show reckons from these values, so the growth doesn't add
    /// up from call to call.
    /// </summary>
    protected override void OnCreated()
    {
        m_Width = m_Frame.Size.X;
        m_Right = m_Frame.OffsetMax.X;
    }

    public Color Color
    {
        set => m_Front.Color = value;
    }

    /// <summary>`hp` is in thousandths. Above a thousand the bar grows.</summary>
    public void Show(int hp)
    {
        // At 500 the share is 0.5, at 1500 it is 1.5; anything below 1 counts as empty.
        var share = hp < 1 ? 0 : hp / Full;
        m_Front.FillAmount = Math.Clamp(share, 0, 1);
        // The back follows the front slowly, which leaves the loss visible. After a drop from 1 to
        // 0.5 it goes to 0.95, then 0.905, and so on. The speed depends on how often Show is
        // called.
        m_Back.FillAmount += (m_Front.FillAmount - m_Back.FillAmount) * Trail;
        // At 1500 the right edge moves out by half the width while the front stays full. At 1000
        // or less the edge returns to its first place.
        m_Frame.OffsetMax = m_Frame.OffsetMax with { X = m_Right + MathF.Max(0, share - 1) * m_Width };
    }
}
