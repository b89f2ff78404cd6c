/*
 * Ends a side episode, or looks for a battle at a main one, while the script of the meeting plays,
 * and then picks the next state. OnStart sends the request, unless enemies are already known, and
 * its reply comes in through Answered; the end of the script comes in through EndComplete. The two
 * can arrive in either order, so each stores its half in a field and calls TryGoOn, which acts
 * only once both are there. From there the way leads to the battle, to the clear screens, or
 * straight to the result.
 */
using System.Globalization;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

/// <summary>The robot has met whom the story led it to: they talk, and then fight or part.</summary>
public class MapStateStoryArrival : MapState, IRequireParameter<MapStateShootingOpeningStoryParam>
{
    public enum Event
    {
        /// <summary>With the side episode's id.</summary>
        SideStoryClear = 0,
    }

    CommonItem[] m_TotalItems = [];
    MainEpisode? m_MainEpisode;
    KizunaPointUp? m_KizunaPointUp;

    /// <summary>None before the server has answered. The player may skip the talk before that, so both must be over.</summary>
    bool? m_IsAccepted;
    bool m_IsEndComplete;

    public MapStateShootingOpeningStoryParam Parameter { get; set; }

    bool IsSideStory => Parameter.SideStoryId > 0;

    protected override Telling Lets => Telling.Scenes;

    protected override void OnStart()
    {
        // Cleared before any request goes out: an answer or a script end left from an earlier
        // entry would let TryGoOn leave too soon.
        m_TotalItems = [];
        m_MainEpisode = null;
        m_KizunaPointUp = null;
        m_IsAccepted = null;
        m_IsEndComplete = false;
        if (IsSideStory)
            EndSideStory();
        else if (Parameter.Enemy.Enemies.Length > 0)
            m_IsAccepted = true;
        else
            AskForBattle();
    }

    void EndSideStory()
    {
        var param = new MapNetworkSideEpisodeEndParam
        {
            SideEpisodeId = Parameter.SideStoryId,
            Latitude = Parameter.Latitude,
            Longitude = Parameter.Longitude,
        };
        // Has to run before Answered, since TryGoOn may copy both fields into the result at once.
        // Without a success they keep the empty array and the null from OnStart.
        param.OnSuccess += response =>
            (m_TotalItems, m_KizunaPointUp) = (response.TotalDropItems, response.KizunaPointUp);
        param.OnComplete += Answered;
        MapNetworkSideEpisodeEnd.Request(param);
    }

    /// <summary>
    /// Takes digits only: "12" gives 12, while "-3", " 12" or a number beyond the range of int
    /// gives 0.
    /// </summary>
    int EpisodeId =>
        int.TryParse(Parameter.Enemy.UniqueID, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0;

    /// <summary>Asks the server whether somebody wants to fight here. If nobody does, the part ends with the meeting.</summary>
    void AskForBattle()
    {
        var place = Parameter.Enemy.SpawnLocation;
        var param = new MapNetworkBattleEpisodeStartParam
        {
            EpisodeId = EpisodeId,
            Latitude = place.Latitude,
            Longitude = place.Longitude,
            BattleStartLog = new BattleStartLog
            {
                IsUsingGyroscope = SaveData.I.Map.IsBattleShootingGyro,
                GyroscopeSensitivity = MasterDataManager.I.UserSetting?.GyroscopeSensitivity ?? default,
            },
        };
        param.OnSuccess += response =>
        {
            if (response.Enemies is { Length: > 0 } enemies)
                Parameter.Enemy.SetShootingParam(enemies);
            else
                EndEpisode();
        };
        // Answers only if the matter is settled here: refused, or enemies were found. If it was
        // accepted without enemies, EndEpisode has sent a second request whose answer counts;
        // answering here too could let TryGoOn leave before the items and the next episode are in.
        param.OnComplete += isAccepted =>
        {
            if (!isAccepted || Parameter.Enemy.Enemies.Length > 0)
                Answered(isAccepted);
        };
        MapNetworkBattleEpisodeStart.Request(param);
    }

    void EndEpisode()
    {
        var param = new MapNetworkEpisodeEndParam { EpisodeId = EpisodeId };
        param.OnSuccess += response =>
        {
            m_TotalItems = response.TotalDropItems;
            m_MainEpisode = response.NextEpisode;
        };
        param.OnComplete += Answered;
        MapNetworkEpisodeEnd.Request(param);
    }

    void Answered(bool isAccepted)
    {
        m_IsAccepted = isAccepted;
        TryGoOn();
    }

    [EventHandler(FixedDispatch.DispatchEvent.EndComplete)]
    void EndComplete()
    {
        m_IsEndComplete = true;
        TryGoOn();
    }

    void TryGoOn()
    {
        if (m_IsAccepted is not { } isAccepted || !m_IsEndComplete)
            return;
        // Enemies decide before the answer does, and the items and the bond play no part in it. A
        // side story passes by even if its parameter holds enemies.
        if (!IsSideStory && Parameter.Enemy.Enemies.Length > 0)
        {
            Manager.Dispatch(Transition.ShootingOpeningStory, Parameter);
            return;
        }
        // A refused side story goes on to its result without this event.
        if (IsSideStory && isAccepted)
            m_Dispatcher.Dispatch(Event.SideStoryClear, Parameter.SideStoryId);
        // Whoever is refused the end is back on the way, and can come to it again.
        Manager.Dispatch(
            isAccepted ? Transition.StoryClear : Transition.StoryResult,
            new MapStateStoryResultParam
            {
                Enemy = Parameter.Enemy,
                MainParam = new MapStateMainParam
                {
                    MainEpisode = m_MainEpisode,
                    Drop = new MapPlayerDropController.DropParam { DropItem = m_TotalItems },
                },
                UIStacker = Parameter.UIStacker,
                UICreator = Parameter.UICreator,
                ActName = Parameter.ActName,
                EpisodeName = Parameter.EpisodeName,
                TotalItems = m_TotalItems,
                IsSideStory = IsSideStory,
                KizunaPointUp = m_KizunaPointUp,
                IsPlayStory = IsSideStory,
                IsNotClearResult = !IsSideStory && !isAccepted,
            }
        );
    }
}
