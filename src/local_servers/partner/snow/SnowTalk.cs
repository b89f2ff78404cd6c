using Brevant.Live.Service;
using Engine;

namespace LocalServers.Partner.Snow;

/// <summary>What she says about the fight: of all that happens, one thing a breath.</summary>
sealed class SnowTalk(PartnerStage stage, SnowGuests guests)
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

    /// <summary>Announces the winner, and who has beaten her; nobody is named when it was the snow of a roof.</summary>
    public void End(FieldBattleInGameResult result)
    {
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
            else if (Clock.RealTime - said > Breath)
                Say(
                    !one.IsActor() ? "Hits"
                        : one.Hp < Weak ? "Weak"
                        : "Hurt",
                    NameOf(one.UserID)
                );
        }
    }
}
