/*
 * Shows who fights before a fight and who has won after it. In both screens Set fills the texts,
 * lays out the fighters through FighterRow, starts a countdown and turns the object on, and
 * OnFrame turns it off when the time is up. FighterRow works on places that already exist: it
 * shows and centres as many as there are fighters and hides the rest. What belongs to one fighter
 * is found by the same index in the lists.
 */
namespace Brevant.Live.Service;

/// <summary>A row of fighters in the middle of the screen.</summary>
static class FighterRow
{
    /// <summary>
    /// Calls fill only for places that are shown. Fighters beyond the number of places are left
    /// out.
    /// </summary>
    public static void Lay(IReadOnlyList<SceneObject> places, int count, float width, Action<int> fill)
    {
        for (var i = 0; i < places.Count; i++)
        {
            places[i].ActiveSelf = i < count;
            if (i >= count)
                continue;
            var place = places[i].Transform;
            // Centres the row around 0: three places of width 200 stand at -200, 0 and 200, two at
            // -100 and 100. Dividing by 2f keeps the half step that a whole division would drop.
            place.LocalPosition = place.LocalPosition with { X = width * (i - (count - 1) / 2f) };
            fill(i);
        }
    }
}

/// <summary>Introduces both sides.</summary>
public sealed class UIFieldBattle_InGame_StartingTitle : Component
{
    List<Text> m_PlayerTeamNameText = [],
        m_ActorTeamNameText = [];
    Text m_Versus;
    /// <summary>
    /// Icons and names are reached with the index of the place, so those arrays must cover each
    /// place that can be filled.
    /// </summary>
    SceneObject[] m_Players = [],
        m_Actors = [];
    Image[] m_PlayerIcons = [],
        m_ActorIcons = [];
    Text[] m_PlayerNames = [];
    /// <summary>
    /// m_timeHide is the whole showing time in seconds, m_timerHide what is left of it.
    /// </summary>
    float m_PlayerWidth = 200,
        m_ActorWidth = 200,
        m_timeHide = 10,
        m_timerHide;
    SceneObject? m_GarreryRoot;

    public class Param
    {
        public bool IsRealtime;

        /// <summary>Both fight on the same side.</summary>
        public bool IsTogether;
        public List<UserInfo> UserInfos = [],
            ActorInfos = [];
        public string UserTeamName = "",
            ActorTeamName = "";

        public record UserInfo(string UserName, Sprite? ImageSprite, bool IsJoined);
    }

    public void Set(Param param)
    {
        // The gallery root is optional and shown only outside the realtime game.
        m_GarreryRoot?.ActiveSelf = !param.IsRealtime;
        m_Versus.Value = param.IsTogether ? "と" : "VS";
        m_PlayerTeamNameText.ForEach(text => text.Value = param.UserTeamName);
        m_ActorTeamNameText.ForEach(text => text.Value = param.ActorTeamName);
        FighterRow.Lay(m_Players, param.UserInfos.Count, m_PlayerWidth, i =>
        {
            var user = param.UserInfos[i];
            m_PlayerIcons[i].Sprite = user.ImageSprite;
            // Grey marks a viewer who hasn't joined. White is set as well, because a place may
            // still be grey from an earlier call.
            m_PlayerIcons[i].Color = user.IsJoined ? Color.White : new Color(0.5f, 0.5f, 0.5f);
            m_PlayerNames[i].Value = user.UserName;
        });
        FighterRow.Lay(m_Actors, param.ActorInfos.Count, m_ActorWidth, i =>
            m_ActorIcons[i].Sprite = param.ActorInfos[i].ImageSprite
        );
        // Set while showing starts the full time again.
        m_timerHide = m_timeHide;
        Object.ActiveSelf = true;
    }

    protected override void OnFrame()
    {
        if ((m_timerHide -= Clock.Delta) < 0)
            Object.ActiveSelf = false;
    }
}

/// <summary>Shows the winner.</summary>
public sealed class UIFieldBattle_InGame_Result : Component
{
    SceneObject m_PlayersRoot,
        m_ActorsRoot,
        m_WinImg,
        m_YouWinImg,
        m_Draw;
    UIFieldBattle_InGame_Result_Player[] m_Players = [],
        m_Actors = [];
    Text m_PlayerTeamName,
        m_ActorTeamName;
    float m_PlayerWidth = 200,
        m_timeHide = 5,
        m_timerHide;
    /// <summary>
    /// The team name last shown as winner. A draw leaves it as it was.
    /// </summary>
    string m_winnerName = "";

    public class Param
    {
        /// <summary>
        /// Whether the one who looks at the screen has won; it chooses between the two win signs
        /// and plays no part in a draw.
        /// </summary>
        public bool IsWinner;
        public Realtime.FieldBattle.SyncMain.BattleSideType BattleSide;
        public string UserTeamName = "",
            ActorTeamName = "";
        public List<UserInfo> UserInfos = [];

        public record UserInfo(string UserName, Sprite? ImageSprite, bool IsMvp);
    }

    public string GetWinnerName() => m_winnerName;

    public void Set(Param param)
    {
        // The side as a number: 0 is a draw, 1 the performers, 2 the viewers. At most one of the
        // three signs and one of the two roots is on, so what an earlier result showed is cleared.
        var side = (int)param.BattleSide;
        m_Draw.ActiveSelf = side == 0;
        m_YouWinImg.ActiveSelf = side != 0 && param.IsWinner;
        m_WinImg.ActiveSelf = side != 0 && !param.IsWinner;
        m_ActorsRoot.ActiveSelf = side == 1;
        m_PlayersRoot.ActiveSelf = side == 2;
        if (side is 1 or 2)
        {
            // Picks places, name and text field of the winning side, so the code below serves
            // both. UserInfos must hold the fighters of that side.
            var (places, name, text) =
                side == 1
                    ? (m_Actors, param.ActorTeamName, m_ActorTeamName)
                    : (m_Players, param.UserTeamName, m_PlayerTeamName);
            text.Value = m_winnerName = name;
            // The row needs the scene objects of the places, while the filling goes to the
            // components at the same index. Both sides use the same width.
            FighterRow.Lay([.. places.Select(place => place.Object)], param.UserInfos.Count, m_PlayerWidth, i =>
                places[i].Set(param.UserInfos[i])
            );
        }
        m_timerHide = m_timeHide;
        Object.ActiveSelf = true;
    }

    protected override void OnFrame()
    {
        if ((m_timerHide -= Clock.Delta) < 0)
            Object.ActiveSelf = false;
    }
}

public sealed class UIFieldBattle_InGame_Result_Player : Component
{
    Image m_Icon;
    Text m_UserName;
    SceneObject m_MvpMark;
    SceneObject? m_MvpEffect;

    public void Set(UIFieldBattle_InGame_Result.Param.UserInfo user)
    {
        m_Icon.Sprite = user.ImageSprite;
        m_UserName.Value = user.UserName;
        // Set for each fighter, also when false, since the places are used again for the next
        // result.
        m_MvpMark.ActiveSelf = user.IsMvp;
        m_MvpEffect?.ActiveSelf = user.IsMvp;
    }
}
