/*
 * Answers what lies near a position and records what the player reads, picks up or opens. The
 * entity request turns latitude and longitude into a spot, loads what was already taken, and hands
 * both to the searches for enemies, finds, boxes, chargers and news. Picking up and opening first
 * report the walk and then pass the request on to the class that owns the thing.
 */
using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>What stands and lies around the robot, and what of it the player takes.</summary>
static class SurroundingsRules
{
    public static void AddTo(Rules rules)
    {
        rules.Add<MapEntitiesRequest, MapEntitiesResponse>(
            (call, request, answer) =>
            {
                var at = Globe.ToSpot(request.Latitude, request.Longitude);
                // Loaded once and shared by the searches below, so that they judge by the same
                // record of taken things.
                var taken = Taken.Of(call);
                answer.SpawnLocations = Enemies.Around(call, at, taken);
                answer.MapItems = Finds.Around(call, at, taken);
                answer.Treasures = [.. Boxes.Around(call, at, taken), .. Quests.Chests(call)];
                answer.RecoverySpots = Chargers.Around(call, at, taken);
                answer.FishSpawnInfoList = FishingRules.Around();
                answer.InformationSpot = Roadside.News(call, at, taken);
                StoryWay.TellStation(call);
            }
        );
        rules.Add<MapShowInformationSpotRequest, MapShowInformationSpotResponse>(
            (call, request, _) =>
            {
                // News is looked up as of the call's time. When nothing is found under that id,
                // nothing is stored and the request still succeeds.
                if (Surroundings.News.Find(request.UniqueId, call.Now) is { } read)
                    Taken.Add(call, read);
            }
        );
        rules.Add<MapAcquireItemRequest, MapAcquireItemResponse>(
            (call, request, _) =>
            {
                Walk.Report(call, request);
                // The id alone doesn't tell where the thing came from, so both the open map and
                // the dungeon visit are offered it.
                Finds.Take(call, request.UniqueId);
                DungeonVisit.TakeThing(call, request.UniqueId);
            }
        );
        rules.Add<MapOpenTreasureRequest, MapOpenTreasureResponse>(
            (call, request, answer) =>
            {
                Walk.Report(call, request);
                Boxes.Open(call, request, answer);
            }
        );
    }
}
