using Brevant.Net;
using LocalServers.Tables;

namespace LocalServers.Game;

/// <summary>The quests' list, their details and rewards, and the signs that offer them.</summary>
static class QuestRules
{
    public static void AddTo(Rules rules)
    {
        rules.Add<QuestListRequest, QuestListResponse>(
            (call, _, answer) =>
            {
                // Quests are opened here, so that the list is never empty. Finding their places takes too long to do it on each step.
                Quests.OpenMore(call, Quests.MapOpens.Never);
                answer.Quests = [.. Quests.Known(call).Select(rule => Quests.For(call, rule))];
                answer.QuestAmount = call.Master.Quests.Length;
                answer.ClearedQuestAmount = answer.Quests.Count(quest => quest.IsCleared);
                answer.LastTimeOpenedAt = call.Find<Opened>()?.At ?? call.Now;
                call.Save(new Opened { At = call.Now });
            }
        );
        rules.Add<MapUpdateHexQuestRequest, MapUpdateHexQuestResponse>(
            (call, _, answer) => answer.ClearedQuests = Explored.Count(call)
        );
        rules.Add<QuestDetailRequest, QuestDetailResponse>(
            (call, request, answer) =>
            {
                var rule = Quests.Rule(call, request.QuestId);
                answer.Quest = Quests.For(call, rule);
                answer.QuestLocation = Quests.Location(call, rule);
            }
        );
        rules.Add<QuestShowDetailRequest, QuestShowDetailResponse>(
            (call, request, answer) => answer.Quest = Quests.Read(call, request.QuestId)
        );
        rules.Add<QuestReceiveRequest, QuestReceiveResponse>(
            (call, request, answer) => answer.Quest = Quests.Receive(call, request.QuestId)
        );
        rules.Add<SignboardShowRequest, SignboardShowResponse>(
            (call, request, answer) =>
            {
                if (!Witnesses.Ask(call, request.SignboardId, answer))
                    Read(call, Quests.Rule(call, request.SignboardId), answer);
                call.Tell(
                    new SignboardForUpdate
                    {
                        UpdateType = SignboardForUpdateType.Delete,
                        SignboardId = request.SignboardId,
                    }
                );
            }
        );
    }

    /// <summary>What the sign of a quest says, and all that the quest brings into the town.</summary>
    static void Read(Call call, QuestRule rule, SignboardShowResponse answer)
    {
        answer.Type = SignboardType.Text;
        answer.Text = rule.Quest.Description;
        answer.OpenedQuests = [Quests.Open(call, rule)];
        answer.NamedAreas = QuestDungeons.Of(call, rule.Quest.QuestId);
        answer.Treasures = Array.FindAll(Quests.Chests(call), chest => chest.QuestId == rule.Quest.QuestId);
        answer.Signboards = [.. Witnesses.Signs(call).Where(sign => sign.QuestId == rule.Quest.QuestId)];
        // What can be done anywhere has no place on the map.
        var place = Quests.Location(call, rule);
        answer.OpenQuestLocations = place.Latitude > 0 ? [place] : [];
    }

    /// <summary>When the user last looked through the list.</summary>
    [Serializable]
    public class Opened
    {
        public DateTime At;
    }
}
