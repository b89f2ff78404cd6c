using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What the endpoints do, each known by its request record. An area adds its own in one place.</summary>
sealed class Rules
{
    readonly Dictionary<Type, Action<Call, object, ResponseBase>> rules = [];
    readonly HashSet<Type> open = [];

    public Rules()
    {
        StartRules.AddTo(this);
        PreferredTips.AddTo(this);
        AccountRules.AddTo(this);
        ProfileRules.AddTo(this);
        SettingRules.AddTo(this);
        FanRules.AddTo(this);
        LiveRules.AddTo(this);
        ViewerRules.AddTo(this);
        LiveGameRules.AddTo(this);
        NewsRules.AddTo(this);
        MessageRules.AddTo(this);
        ReportRules.AddTo(this);
        PresentRules.AddTo(this);
        LetterRules.AddTo(this);
        PostedLetters.AddTo(this);
        KingdomRules.AddTo(this);
        VoiceRules.AddTo(this);
        RoomRules.AddTo(this);
        MapRules.AddTo(this);
        WalkRules.AddTo(this);
        ItemRules.AddTo(this);
        FishingRules.AddTo(this);
        MiniMapRules.AddTo(this);
        SurroundingsRules.AddTo(this);
        BattleRules.AddTo(this);
        StoryRules.AddTo(this);
        QuestRules.AddTo(this);
        RadioRules.AddTo(this);
        TripRules.AddTo(this);
        ShopRules.AddTo(this);
        CasinoRules.AddTo(this);
        RaceRules.AddTo(this);
        MileageRules.AddTo(this);
        DungeonRules.AddTo(this);
        TalkRules.AddTo(this);
        GarageRules.AddTo(this);
        HomeRules.AddTo(this);
        FurnishingRules.AddTo(this);
    }

    /// <summary>Adds the rule of an endpoint. It gets an empty answer, which it fills, or it refuses.</summary>
    public void Add<TReq, TRes>(Action<Call, TReq, TRes> rule)
        where TRes : ResponseBase =>
        rules.Add(typeof(TReq), (call, request, answer) => rule(call, (TReq)request, (TRes)answer));

    /// <summary>Adds a rule that visitors without an account may use too, though the client sends what token it has.</summary>
    public void AddOpen<TReq, TRes>(Action<Call, TReq, TRes> rule)
        where TRes : ResponseBase
    {
        Add(rule);
        open.Add(typeof(TReq));
    }

    public bool IsOpen(Endpoint endpoint) => !endpoint.Authorize || open.Contains(endpoint.Request);

    public void Apply(Call call, object request, ResponseBase answer)
    {
        if (rules.TryGetValue(request.GetType(), out var rule))
            rule(call, request, answer);
        Badges.Tell(call, answer);
        SoundAnswer.Complete(answer, call);
    }
}
