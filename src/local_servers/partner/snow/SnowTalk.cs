using Brevant.Live.Service;
using Brevant.Realtime.FieldBattle;
using Engine;

namespace LocalServers.Partner.Snow;

/// <summary>What she says about the fight: of all that happens, one thing a breath.</summary>
sealed class SnowTalk(PartnerStage stage, SnowGuests guests, SyncMain.InGameMissionType mission)
{
    const string Game = "Snow";
    const double Breath = 7;

    /// <summary>Below this strength, of 1000, it is serious.</summary>
    const int Weak = 400;

    readonly Dictionary<string, int> strength = [];
    double said;

    /// <summary>Says it at once, even if she has just spoken. `name` is the viewer who gave something, was hit or is out.</summary>
    public void Say(string moment, string name = "")
    {
        said = Clock.RealTime;
        stage.Remark(Game, moment, name);
    }

    /// <summary>Announces the winner: `last` is the viewer who alone is left where everybody fought for himself, else she names who has beaten her; nobody is named when it was the snow of a roof.</summary>
    public void End(FieldBattleInGameResult result, string? last)
    {
        if (last is { Length: > 0 })
        {
            Say("Last", NameOf(last));
            return;
        }
        if (mission == SyncMain.InGameMissionType.Extermination)
        {
            Say(result == FieldBattleInGameResult.Clear ? "Cleared" : "NotCleared");
            return;
        }
        var winner = SnowSides.All.Find(SnowSides.IsActor)?.PlayerScore is [{ } score, ..] ? NameOf(score.UserID) : "";
        Say(
            result switch
            {
                FieldBattleInGameResult.Clear => "Won",
                FieldBattleInGameResult.Failure when winner != "" => "LostTo",
                FieldBattleInGameResult.Failure => "Lost",
                _ => "Draw",
            },
            winner
        );
    }

    /// <summary>Somebody has stopped one of those against whom all fight together.</summary>
    public void Count(int left)
    {
        if (left > 0 && Clock.RealTime - said > Breath)
            Say("Count", $"{left}");
    }

    string NameOf(string userId) => guests.All.FirstOrDefault(viewer => viewer.UserId == userId)?.Name ?? "";

    /// <summary>Somebody was hit by the town itself.</summary>
    public void Bump(bool isActor)
    {
        if (Clock.RealTime - said > Breath)
            Say(isActor ? "Bump" : "Slip");
    }

    /// <summary>Called in each frame of the fight.</summary>
    public void Watch()
    {
        foreach (var one in SnowSides.All)
        {
            var before = strength.GetValueOrDefault(one.UserID, one.Hp);
            strength[one.UserID] = one.Hp;
            if (one.Hp >= before)
                continue;
            if (!one.IsActor() && one.Hp < 1)
                Say("Out", NameOf(one.UserID));
            // Where all throw at all, it may have been somebody else's ball, and where all fight together it was nobody's.
            else if (
                Clock.RealTime - said > Breath
                && mission != SyncMain.InGameMissionType.Extermination
                && (one.IsActor() || mission != SyncMain.InGameMissionType.BattleRoyal)
            )
                Say(
                    !one.IsActor() ? "Hits"
                        : one.Hp < Weak ? "Weak"
                        : "Hurt",
                    NameOf(one.UserID)
                );
        }
    }
}
