/*
 * Lists, starts and ends story episodes, runs the requests around their boss battles, and delivers
 * quests. Each Request copies the values of its param into a new Api object and gives both to
 * MapRequest.Send, which blocks input until the answer and then runs the param's callbacks.
 * MapNetworkEpisodeEnd and MapNetworkBattleEpisodeEnd also have a static OnSuccess, through which
 * other code can follow every success without holding the param. Being static, it keeps its
 * handlers from one request to the next, so a subscriber must remove itself when it is done.
 */
using Brevant.Net;

// Main and side episodes, and quests.

public class MapNetworkEpisodeListParam : MapRequestParam<EpisodeListResponse>;

public static class MapNetworkEpisodeList
{
    public static void Request(MapNetworkEpisodeListParam param) => MapRequest.Send(new EpisodeListApi(), param);
}

public class MapNetworkEpisodeStartParam : MapRequestParam<EpisodeStartResponse>
{
    public int EpisodeId;
}

public static class MapNetworkEpisodeStart
{
    /// <summary>
    /// EpisodeId is sent as MainEpisodeId here and in MapNetworkEpisodeEnd, while the boss battle
    /// and kizuna point requests send it as EpisodeId.
    /// </summary>
    public static void Request(MapNetworkEpisodeStartParam param) =>
        MapRequest.Send(new EpisodeStartApi { Param = { MainEpisodeId = param.EpisodeId } }, param);
}

public class MapNetworkEpisodeEndParam : MapRequestParam<EpisodeEndResponse>
{
    public int EpisodeId;
}

public static class MapNetworkEpisodeEnd
{
    /// <summary>Called after each success, behind the caller's own handler.</summary>
    public static Action<EpisodeEndResponse>? OnSuccess;

    public static void Request(MapNetworkEpisodeEndParam param)
    {
        // The lambda reads the static OnSuccess when the answer arrives, so a handler added after
        // sending still runs. The order is the caller's handler, the static one, then OnComplete;
        // if the caller's handler throws, the static one is skipped. Use a new param for each
        // call, since a second call with the same one appends the lambda again.
        param.OnSuccess += response => OnSuccess?.Invoke(response);
        MapRequest.Send(new EpisodeEndApi { Param = { MainEpisodeId = param.EpisodeId } }, param);
    }
}

public class MapNetworkEpisodeReceiveKizunaPointParam : MapRequestParam<EpisodeReceiveKizunaPointResponse>
{
    public int EpisodeId;
}

public static class MapNetworkEpisodeReceiveKizunaPoint
{
    public static void Request(MapNetworkEpisodeReceiveKizunaPointParam param) =>
        MapRequest.Send(new EpisodeReceiveKizunaPointApi { Param = { EpisodeId = param.EpisodeId } }, param);
}

public class MapNetworkBattleEpisodeStartParam : MapRequestParam<EpisodeBossBattleStartResponse>
{
    public double Latitude;
    public double Longitude;
    public int EpisodeId;
    public BattleStartLog BattleStartLog;
}

public static class MapNetworkBattleEpisodeStart
{
    public static void Request(MapNetworkBattleEpisodeStartParam param) =>
        MapRequest.Send(
            new EpisodeBossBattleStartApi
            {
                Param =
                {
                    Latitude = param.Latitude,
                    Longitude = param.Longitude,
                    EpisodeId = param.EpisodeId,
                    Log = param.BattleStartLog,
                },
            },
            param
        );
}

public class MapNetworkBattleEpisodeEndParam : MapRequestParam<EpisodeBossBattleEndResponse>
{
    public int EpisodeId;
    public BattleBonus[] BattleBonuses;
    public BattleEndLog BattleEndLog;
}

public static class MapNetworkBattleEpisodeEnd
{
    /// <summary>Called after each success, behind the caller's own handler.</summary>
    public static Action<EpisodeBossBattleEndResponse>? OnSuccess;

    public static void Request(MapNetworkBattleEpisodeEndParam param)
    {
        // Works as in MapNetworkEpisodeEnd but with a static OnSuccess of its own, so code that
        // follows both kinds of ending must subscribe to both.
        param.OnSuccess += response => OnSuccess?.Invoke(response);
        MapRequest.Send(
            new EpisodeBossBattleEndApi
            {
                Param =
                {
                    EpisodeId = param.EpisodeId,
                    Yboiveth = param.BattleBonuses,
                    Log = param.BattleEndLog,
                },
            },
            param
        );
    }
}

public class MapNetworkEpisodeEscapeParam : MapRequestParam<EpisodeBossBattleEscapeResponse>
{
    public int EpisodeId;
    public BattleEndLog BattleEndLog;
}

public static class MapNetworkEpisodeEscape
{
    /// <summary>
    /// Sends the id and the log but no bonuses, and doesn't run the static OnSuccess of
    /// MapNetworkBattleEpisodeEnd.
    /// </summary>
    public static void Request(MapNetworkEpisodeEscapeParam param) =>
        MapRequest.Send(
            new EpisodeBossBattleEscapeApi { Param = { EpisodeId = param.EpisodeId, Log = param.BattleEndLog } },
            param
        );
}

public class MapNetworkEpisodeExpireParam : MapRequestParam<EpisodeBossBattleExpireResponse>
{
    public int EpisodeId;
    public BattleEndLog BattleEndLog;
}

public static class MapNetworkEpisodeExpire
{
    /// <summary>
    /// Sends the same two values as an escape; the Api class is what tells the two outcomes apart.
    /// </summary>
    public static void Request(MapNetworkEpisodeExpireParam param) =>
        MapRequest.Send(
            new EpisodeBossBattleExpireApi { Param = { EpisodeId = param.EpisodeId, Log = param.BattleEndLog } },
            param
        );
}

public class MapNetworkSideEpisodeEndParam : MapRequestParam<SideEpisodeEndResponse>
{
    public int SideEpisodeId;
    public double Latitude;
    public double Longitude;
}

public static class MapNetworkSideEpisodeEnd
{
    /// <summary>
    /// Latitude and Longitude go out in every case, as 0 if not set, so the caller must fill them
    /// in.
    /// </summary>
    public static void Request(MapNetworkSideEpisodeEndParam param) =>
        MapRequest.Send(
            new SideEpisodeEndApi
            {
                Param =
                {
                    SideEpisodeId = param.SideEpisodeId,
                    Latitude = param.Latitude,
                    Longitude = param.Longitude,
                },
            },
            param
        );
}

public class MapNetworkQuestDeliveryParam : MapRequestParam<QuestDeliveryResponse>
{
    public int QuestId;
}

public static class MapNetworkQuestDelivery
{
    public static void Request(MapNetworkQuestDeliveryParam param) =>
        MapRequest.Send(new QuestDeliveryApi { Param = { QuestId = param.QuestId } }, param);
}
