using Brevant;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What a robot's way costs, counted as the client counts it, so that no answer makes a gauge jump.</summary>
static class Walk
{
    /// <summary>Share of the strength below which one sees that the robot is tired.</summary>
    const float TiredShare = .3f;

    /// <summary>Takes the report of the way that comes with many requests.</summary>
    public static void Report(Call call, MovementReportRequest report) =>
        Report(call, new LatLng(report.Latitude, report.Longitude), report.Depth, report.UserMovements);

    public static void Report(Call call, LatLng at, double depth, UserMovement[]? movements)
    {
        // the client hears of a new region with this answer
        var field = call.Master.Field(call.Find<UserLocation>()!.FieldId);
        WalkedPlace.Keep(call, at);
        var place = call.Find<UserLocation>()!;
        place.Depth = (float)depth;
        if (depth == 0)
        {
            place.CharaLatitudeOnLand = at.Lat;
            place.CharaLongitudeOnLand = at.Lng;
        }
        call.Change(place);
        var way = (movements ?? []).Sum(step => step.DistanceMoved);
        MileageRules.Count(call, way);
        WalkOfDay.Count(call, movements ?? []);
        GameRecords.Count(call, record => record.TotalMapRunningDistance += (float)way);
        Spend(call, movements ?? [], field);
        Wear(call, movements ?? [], field);
    }

    /// <summary>Fills the battery by whole intervals, whoever asks, and wholly once a rest is over.</summary>
    public static Stamina Recover(Call call)
    {
        var (stamina, setting) = (call.Find<Stamina>()!, call.Master.MapSetting);
        var isResting = IsResting(stamina);
        var hasRested = isResting && stamina.DowntimeEndAt <= call.Now;
        var interval = setting.StaminaAutoRecoveryIntervalSeconds;
        // After a clock that was ahead, nobody waits until it is as late as that.
        var latestEnd = call.Now.AddMinutes(setting.StaminaDowntimeMinutes);
        if (stamina.RecoveryStartedAt > call.Now)
            stamina.RecoveryStartedAt = call.Now;
        if (!isResting)
            EndRest(stamina);
        else if (stamina.DowntimeEndAt > latestEnd)
            stamina.DowntimeEndAt = latestEnd;
        var intervals = Math.Floor((call.Now - stamina.RecoveryStartedAt).TotalSeconds / interval);
        if (interval > 0 && intervals >= 1 && !IsLesson(call, stamina))
        {
            stamina.AddStaminaAmount((int)(intervals * setting.StaminaAutoRecoveryAmount));
            stamina.RecoveryStartedAt += TimeSpan.FromSeconds(interval * intervals);
        }
        if (hasRested)
            Fill(stamina);
        return stamina;
    }

    /// <summary>Nothing fills by itself while somebody explains how to fill it.</summary>
    static bool IsLesson(Call call, Stamina stamina) =>
        stamina.AutoRecoveryStopped && !call.HasDone(DividedTutorialFlag.UseTutorialRecoveryItem);

    /// <summary>Ends a lesson about charging that was cut short because the game was closed: the battery has filled since then.</summary>
    public static void ForgetLesson(Call call)
    {
        var stamina = call.Find<Stamina>()!;
        stamina.AutoRecoveryStopped = false;
        call.Save(stamina);
    }

    public static void EndLesson(Call call)
    {
        var stamina = Recover(call);
        stamina.AutoRecoveryStopped = false;
        stamina.RecoveryStartedAt = call.Now;
        call.Change(stamina);
    }

    static bool IsResting(Stamina stamina) => stamina.DowntimeEndAt > stamina.RecoveryStartedAt;

    /// <summary>Puts the rest's end so far back that it fills nothing any more, and that no client whose clock is late goes on with it.</summary>
    static void EndRest(Stamina stamina) => stamina.DowntimeEndAt = stamina.RecoveryStartedAt.AddDays(-1);

    /// <summary>Ends a rest before its time. As much of the battery is full as of the rest is over.</summary>
    public static void Wake(Call call, Stamina stamina)
    {
        if (!IsResting(stamina))
            return;
        var left =
            (stamina.DowntimeEndAt - call.Now) / TimeSpan.FromMinutes(call.Master.MapSetting.StaminaDowntimeMinutes);
        stamina.Amount = Math.Max(stamina.Amount, (int)(stamina.Limit * (1 - left)));
        EndRest(stamina);
    }

    public static void Fill(Stamina stamina)
    {
        stamina.Amount = stamina.Limit;
        EndRest(stamina);
    }

    /// <summary>Gold for a full battery, as the client reckons it: less and less as a rest goes by, or as it fills on the way.</summary>
    public static int PriceOfCharge(Call call)
    {
        var (stamina, setting) = (Recover(call), call.Master.MapSetting);
        return IsResting(stamina)
            ? ChargePrice.InTent((int)(stamina.DowntimeEndAt - call.Now).TotalMinutes, setting)
            : ChargePrice.OnTheWay(stamina, setting);
    }

    static void Spend(Call call, UserMovement[] movements, Field field)
    {
        var stamina = Recover(call);
        var before = stamina.Amount;
        if (call.HasDone(DividedTutorialFlag.StartEpisodeConsumingStamina))
            stamina.Amount = Take(
                call,
                "stamina",
                stamina.Amount,
                stamina.ConsumptionCoef * movements.Sum(step => step.DistanceMoved * field.StaminaCost(step.FieldType))
            );
        call.Change(stamina);
        if (before >= stamina.Limit * TiredShare && stamina.Amount < stamina.Limit * TiredShare)
            Talks.Tell(call, MapGeneralTalkType.FirstStaminaLower, MapGeneralTalkType.CommonStaminaLower);
    }

    static void Wear(Call call, UserMovement[] movements, Field field)
    {
        if (WornLeg(call) is not { } leg)
            return;
        leg.Durability = Take(
            call,
            leg.UserEquipmentId,
            leg.Durability,
            movements.Sum(step => step.DistanceMoved * field.DurabilityCost(step.FieldType))
        );
        call.Change(leg);
    }

    public static UserEquipmentSet? WornLeg(Call call) =>
        call.Find<UserCharacter>()?.UserLegId is { Length: > 0 } id ? call.Find<UserEquipmentSet>(id) : null;

    /// <summary>Takes a fractional cost from a whole number. The fraction that is left is saved beside the record.</summary>
    static int Take(Call call, string what, int amount, double cost)
    {
        var rest = call.Find<Fraction>(what) ?? new Fraction();
        var left = Math.Max(0, amount + rest.Value - cost);
        rest.Value = left - Math.Floor(left);
        call.Save(rest, what);
        return (int)left;
    }

    [Serializable]
    class Fraction
    {
        public double Value;
    }
}
