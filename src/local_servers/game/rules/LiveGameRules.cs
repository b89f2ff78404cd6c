/*
 * Takes in the results of the games in a live and turns them into points or gifts. Most games go
 * through Score, where the game's host judges the result and LiveGames.Earn books the points;
 * duels go through DuelResults.Earn instead. Bingo keeps one saved card per user, live and
 * setting, dealt when first asked for and marked once its gift is given. Votes, the private part
 * of a live and full marks have handlers of their own.
 */
using Brevant.Net;
using LocalServers.Performers;

namespace LocalServers.Game;

/// <summary>The games that performers play with their viewers: the host of each knows who has won.</summary>
static class LiveGameRules
{
    public static void AddTo(Rules rules)
    {
        Score<AppLiveGameAmidaCompleteRequest, AppLiveGameAmidaCompleteResponse>(rules);
        rules.Add<AppLiveGameBingoDrawCardRequest, AppLiveGameBingoDrawCardResponse>(
            (call, request, answer) => answer.UserBingoCard = CardOf(call, request).Card
        );
        rules.Add<AppLiveGameBingoBingoRequest, AppLiveGameBingoBingoResponse>(Bingo);
        Duel<AppLiveGameBirdCompleteRequest, AppLiveGameBirdCompleteResponse>(rules);
        Duel<AppLiveGamePenguinCompleteRequest, AppLiveGamePenguinCompleteResponse>(rules);
        Duel<AppLiveGameFruitsCompleteRequest, AppLiveGameFruitsCompleteResponse>(rules);
        // Wrapped in a LiveGameRequestBase with a fixed setting id, so that a field battle is
        // booked by the same DuelResults.Earn as the other duels. The name is written as
        // Performers.Duel because plain Duel means the method below.
        rules.Add<FieldBattleResultRequest, FieldBattleResultResponse>(
            (call, request, answer) =>
                (answer.Point, answer.TotalPoint) = DuelResults.Earn(
                    call,
                    new LiveGameRequestBase { LiveId = request.LiveId, LiveGameSettingId = Performers.Duel.SettingId },
                    answer
                )
        );
        Score<AppLiveGameBurgerCompleteRequest, AppLiveGameBurgerCompleteResponse>(rules);
        Score<AppLiveGameHalCompleteRequest, AppLiveGameHalCompleteResponse>(rules);
        Score<AppLiveGameMeteoCompleteRequest, AppLiveGameMeteoCompleteResponse>(rules);
        Score<AppLiveGameMinorityCompleteRequest, AppLiveGameMinorityCompleteResponse>(rules);
        rules.Add<AppLiveGameMinorityUpdateParamRequest, AppLiveGameMinorityUpdateParamResponse>(
            (call, request, _) =>
            {
                // The game is looked up even when no vote is counted. Outside of a live on air the
                // request is answered without a refusal, and Vote isn't called.
                var game = LiveGames.Find(call, request);
                // A recording has counted its votes.
                if (LiveRules.Find(call, request.LiveId).IsOnAired)
                    call.Server.Lives.Vote(
                        request.LiveId,
                        call.UserId,
                        game.SettingId,
                        request.RoundSettingId,
                        request.Index
                    );
            }
        );
        Score<AppLiveGameMoleCompleteRequest, AppLiveGameMoleCompleteResponse>(rules);
        rules.Add<AppLiveGamePrivateLivePrepareRequest, AppLiveGamePrivateLivePrepareResponse>(Whisper);
        Score<AppLiveGameQuizCompleteRequest, AppLiveGameQuizCompleteResponse>(rules);
        Score<AppLiveGameRocketCompleteRequest, AppLiveGameRocketCompleteResponse>(rules);
        Score<AppLiveGameRpsCompleteRequest, AppLiveGameRpsCompleteResponse>(rules);
        Score<AppLiveGameShinobiCompleteRequest, AppLiveGameShinobiCompleteResponse>(rules);
        Score<AppLiveGameUFOCompleteRequest, AppLiveGameUFOCompleteResponse>(rules);
        Score<AppLiveGameWatchCompleteRequest, AppLiveGameWatchCompleteResponse>(rules);
        rules.Add<LiveGamePersistForcePerfectScoreRequest, LiveGamePersistForcePerfectScoreResponse>(GiveFullMarks);
    }

    /// <summary>
    /// Books a win for each round of the live's games whose FullMarksAt has been reached; a game
    /// whose time is exactly FullMarksAt already counts.
    /// </summary>
    static void GiveFullMarks(
        Call call,
        LiveGamePersistForcePerfectScoreRequest request,
        LiveGamePersistForcePerfectScoreResponse answer
    )
    {
        var lives = call.Server.Lives;
        // Has to be read before the loop, because the granted points are the difference of two
        // totals and not a sum of wins. With 300 before and 500 after, 200 are reported, whatever
        // the single calls to Earn made of their points.
        var before = Fans.PointsInLive(call, request.LiveId);
        foreach (var game in lives.GamesOf(request.LiveId))
            if (lives.TimeIn(request.LiveId, game) >= game.FullMarksAt)
                for (var round = 1; round <= game.RoundSettings.Count; round++)
                    LiveGames.Earn(
                        call,
                        new() { LiveId = request.LiveId, LiveGameSettingId = game.SettingId },
                        round,
                        GameVerdict.Win.Points,
                        answer
                    );
        answer.TotalPoint = Fans.PointsInLive(call, request.LiveId);
        answer.GrantedPoint = answer.TotalPoint - before;
    }

    /// <summary>Lets users who may stay into the private part of the live.</summary>
    static void Whisper(
        Call call,
        AppLiveGamePrivateLivePrepareRequest request,
        AppLiveGamePrivateLivePrepareResponse answer
    )
    {
        // Filled before the check, so that a user who may not stay still gets his shop tabs, with
        // CanViewing false and no resource.
        answer.LiveShopCategoryList = LiveShop.Tabs(call);
        answer.CanViewing = LiveMedia.HearsSecrets(call, request.LiveId);
        if (!answer.CanViewing)
            return;
        call.Server.Lives.Sync.LetIn(request.LiveId, call.UserId);
        answer.CdnResource = LiveMedia.Resource(call, LiveRules.Find(call, request.LiveId));
    }

    /// <summary>The card that the user holds in a live; the first time he gets one by his points.</summary>
    static (BingoHost Host, LiveGameUserBingoCard Card) CardOf(Call call, LiveGameRequestBase request)
    {
        // The setting id comes from the client and may belong to another kind of game, which has
        // no cards to deal.
        if (LiveGames.Find(call, request) is not BingoHost host)
            throw new Refusal(ErrorType.Notification, "ここでは、ビンゴをしていません。");
        var card = HeldCard(call, request.LiveId, request.LiveGameSettingId);
        // Points matter only at this moment: once saved, the card is found by HeldCard and Deal
        // isn't called again. Drawing and claiming both come through here, so either can be the
        // first to deal.
        if (card is null)
            call.Save(card = host.Deal(Fans.PointsInLive(call, request.LiveId), new Random()), KeyOf(request));
        return (host, card);
    }

    /// <summary>The bingo card that he has been dealt, or null. It stays his, whatever he earns from then on.</summary>
    public static LiveGameUserBingoCard? HeldCard(Call call, int live, int settingId) =>
        call.Find<LiveGameUserBingoCard>($"{live}/{settingId}");

    /// <summary>
    /// Must build the same text as HeldCard, for instance 12/3 for live 12 and setting 3. If the
    /// two differed, a saved card wouldn't be found and a new one would be dealt on each request.
    /// </summary>
    static string KeyOf(LiveGameRequestBase request) => $"{request.LiveId}/{request.LiveGameSettingId}";

    /// <summary>The first bingo of a card brings a gift.</summary>
    static void Bingo(Call call, AppLiveGameBingoBingoRequest request, AppLiveGameBingoBingoResponse answer)
    {
        var (host, card) = CardOf(call, request);
        // A card already paid out and a claim that the host doesn't confirm are answered alike,
        // with an empty list and no refusal.
        if (card.Status == UserBingoCardStatus.Bingo || !host.IsBingo(card, request.DrawCount))
        {
            answer.PresentItems = [];
            return;
        }
        // This saved mark is what the check above relies on to give the gift only once per card.
        card.Status = UserBingoCardStatus.Bingo;
        call.Save(card, KeyOf(request));
        string[] unknown = [.. Story.StillUnknown(call)];
        // Leaves out gifts whose kind is among the names that Story.StillUnknown gives for this
        // user, so the choice can differ between users.
        var gifts = Array.FindAll(call.Master.Tables.GiftItemList, gift =>
            !unknown.Contains(call.Master.KindOf(gift.Id).Name)
        );
        // Seeded with the live's id, so the draw is fixed within a live: users with the same list
        // of gifts get the same one.
        var gift = gifts[new Random(request.LiveId).Next(gifts.Length)];
        var present = new CommonItem
        {
            Type = CommonItemType.GiftItem,
            Id = gift.Id,
            Amount = 1,
            Name = gift.Name,
        };
        call.Hand(present, "ビンゴの、ごほうびです。");
        answer.PresentItems = [present];
    }

    /// <summary>
    /// The handler for duels: DuelResults.Earn gives both the points and the new total, with no
    /// Judge and no Lives.Finish called here.
    /// </summary>
    static void Duel<TReq, TRes>(Rules rules)
        where TReq : LiveGameRequestBase
        where TRes : LiveGamePointResponse =>
        rules.Add<TReq, TRes>(
            (call, request, answer) => (answer.Point, answer.TotalPoint) = DuelResults.Earn(call, request, answer)
        );

    static void Score<TReq, TRes>(Rules rules)
        where TReq : LiveGameScoredRequest
        where TRes : LiveGameScoredResponse =>
        rules.Add<TReq, TRes>(
            (call, request, answer) =>
            {
                // The client sends only its result; status, points and boards come from the host's
                // verdict.
                var verdict = LiveGames.Find(call, request).Judge(request.RoundSettingId, request.Result);
                // Who only looks on sees what he could have won.
                if (!request.PlayedGame)
                    verdict = GameVerdict.None with { Boards = verdict.Boards };
                answer.Status = verdict.Status;
                answer.Point = verdict.Points;
                answer.ScoreBoards = verdict.Boards ?? [];
                call.Server.Lives.Finish(
                    request.LiveId,
                    call.User,
                    request.LiveGameSettingId,
                    request.RoundSettingId,
                    verdict.Points
                );
                // Earn returns the total, while answer.Point above is the verdict's own value. The
                // round setting id goes where GiveFullMarks passes its round number.
                answer.TotalPoint = LiveGames.Earn(call, request, request.RoundSettingId, verdict.Points, answer);
            }
        );
}
