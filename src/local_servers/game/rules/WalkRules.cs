/*
 * Keeps the robot's position, stamina and legs in step with what the client reports, and brings it
 * to a town when it asks for help. Most handlers report the walk first, so that later steps work
 * on the new position. Changes to stamina mostly go through Change, which lets it recover up to
 * now before altering it. Rescues are counted per day in RescuesOfToday, and the count sets the
 * price of the next one.
 */
using Brevant;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The robot on its way: where it is, how it tires, rests, breaks its legs and is rescued.</summary>
static class WalkRules
{
    /// <summary>Each rescue of a day costs so many coins more than the one before.</summary>
    const int RescueFee = 50;

    public static void AddTo(Rules rules)
    {
        rules.Add<MapSaveRequest, MapSaveResponse>(
            (call, request, _) =>
            {
                // The position is saved before the steps below, which get only the call and so
                // have to find the robot's new place through it.
                Walk.Report(
                    call,
                    new LatLng(request.Latitude, request.Longitude),
                    request.Depth,
                    request.UserMovements
                );
                // Keeps the highest value ever reached. The cast drops the fraction, so 812.9
                // counts as 812, and a lower altitude leaves the record alone.
                GameRecords.Count(call, record =>
                    record.MaxArrivalAltitude = Math.Max(record.MaxArrivalAltitude, (int)request.Altitude)
                );
                foreach (var thing in request.AcquiredMapItemUniqueIds ?? [])
                    Finds.Take(call, thing);
                StoryWay.CallBack(call);
                Prefectures.Enter(call);
                Quests.HearOfStation(call);
            }
        );
        rules.Add<MapRunOutOfStaminaRequest, MapRunOutOfStaminaResponse>(
            (call, request, _) =>
            {
                Walk.Report(call, request);
                // Read directly and not through Change, because the amount is set to zero whatever
                // it was. The downtime then runs from now for the minutes in the map settings.
                var stamina = call.Find<Stamina>()!;
                stamina.Amount = 0;
                stamina.DowntimeEndAt = call.Now.AddMinutes(call.Master.MapSetting.StaminaDowntimeMinutes);
                call.Change(stamina);
                Talks.Tell(call, MapGeneralTalkType.FirstTent, MapGeneralTalkType.FirstTentForItemTutorial);
            }
        );
        rules.Add<MapStopAutoRecoveryRequest, MapStopAutoRecoveryResponse>(
            (call, _, _) => Change(call, stamina => stamina.AutoRecoveryStopped = true)
        );
        rules.Add<MapRecoverRequest, MapRecoverResponse>(
            (call, request, _) =>
            {
                Walk.Report(call, request);
                // When the charger can't be used, the request ends without stamina, talk or
                // record, but also without an error.
                if (!Chargers.Use(call, request.RecoverySpotId))
                    return;
                var amount = call.Master.MapSetting.RecoverySpotRecoveryAmount;
                // A running campaign may alter the amount, so the boosted value replaces the one
                // from the settings before it is added.
                amount = Campaigns.Boost(call, BoostType.RecoverySpotRecoveryAmount, amount);
                Change(call, stamina => stamina.AddStaminaAmount(amount));
                Talks.Tell(call, MapGeneralTalkType.FirstRecovery, MapGeneralTalkType.RecoveryCount);
                GameRecords.Count(call, record => record.TotalTouchStaminaPortalAmount++);
            }
        );
        rules.Add<MapRecoverFullyRequest, MapRecoverFullyResponse>(
            (call, request, _) =>
            {
                // The price falls as the battery fills: who was told more a moment ago pays what it costs now.
                var price = Walk.PriceOfCharge(call);
                // UseGoldAmount is the most the user agreed to. With a price of 30, an offer of 40
                // pays 30, and an offer of 20 is refused.
                if (request.UseGoldAmount < price)
                    throw new Refusal(
                        ErrorType.UnmatchBalance,
                        "代金が変わっていました。たしかめて、もう一度えらんでください。"
                    );
                call.PayGold(price, request.BeforeGoldAmount);
                Change(call, Walk.Fill);
            }
        );
        rules.Add<MapBreakLegRequest, MapBreakLegResponse>(
            (call, request, _) =>
            {
                Walk.Report(call, request);
                // With no worn leg found, nothing breaks and the request still succeeds.
                if (Walk.WornLeg(call) is { } leg)
                    Break(call, leg);
            }
        );
        rules.Add<MapMoveToNearestCityRequest, MapMoveToNearestCityResponse>(
            (call, _, _) =>
            {
                // The robot arrives on legs that carry it.
                if (Walk.WornLeg(call) is not { Durability: > 0 })
                    Garage.WearFirstLeg(call);
                WalkedPlace.Fetch(call);
            }
        );
        rules.Add<MapListRescueFeeRequest, MapListRescueFeeResponse>(
            (call, _, answer) => answer.RescueFee = FeeFor(Rescues(call).Count + 1)
        );
        rules.Add<MapRequestRescueRequest, MapRequestRescueResponse>(
            (call, request, answer) =>
            {
                var rescues = Rescues(call);
                var fee = FeeFor(rescues.Count + 1);
                // Number is the rescue of the day that the client was quoted. If another rescue or
                // midnight came in between, the numbers differ and the user has to see the new
                // price first.
                if (request.Number != fee.Number)
                    throw new Refusal(ErrorType.Notification, "むかえの代金が変わりました。もう一度たのんでください。");
                // Paid before the count is raised and saved, so a payment that throws neither
                // moves the robot nor makes the next rescue dearer.
                call.PayItem(CommonItem.COIN_ITEM_ID, fee.RequiredCoin);
                rescues.Count++;
                call.Save(rescues);
                WalkedPlace.Fetch(call);
                // The count is already raised here: after the second rescue of the day this quotes
                // number 3, for 150 coins.
                answer.NextRescueFee = FeeFor(rescues.Count + 1);
            }
        );
    }

    /// <summary>
    /// Stamina is first brought up to the present by Walk.Recover, then altered, then stored.
    /// Altering an older value would lose what was regained since.
    /// </summary>
    static void Change(Call call, Action<Stamina> change)
    {
        var stamina = Walk.Recover(call);
        change(stamina);
        call.Change(stamina);
    }

    /// <summary>The next pair is new; after the last one the robot stands on its first legs.</summary>
    static void Break(Call call, UserEquipmentSet leg)
    {
        // The first legs can't be used up; they are what the robot falls back on.
        if (leg.EquipmentId == Garage.FirstLegId)
            return;
        leg.Amount--;
        // With 3 pairs, 2 remain and the next has the full durability of its part, or 0 if the
        // part isn't in the master data. With 1 pair, both values become 0 and the first legs are
        // put on.
        leg.Durability = leg.Amount > 0 ? call.Master.FindPart(EquipmentType.Leg, leg.EquipmentId)?.Durability ?? 0 : 0;
        call.Change(leg);
        if (leg.Amount == 0)
            Garage.WearFirstLeg(call);
    }

    /// <summary>
    /// The price grows evenly with the number: 50 for the first rescue, 100 for the second, 150 for
    /// the third.
    /// </summary>
    static RescueFee FeeFor(int number) => new() { Number = number, RequiredCoin = RescueFee * number };

    /// <summary>
    /// A record from an earlier day is ignored, which starts the count at zero again. The new one
    /// isn't stored here, so merely asking for the price writes nothing.
    /// </summary>
    static RescuesOfToday Rescues(Call call) =>
        call.Find<RescuesOfToday>() is { } today && today.Day == call.Now.Date
            ? today
            : new RescuesOfToday { Day = call.Now.Date };

    [Serializable]
    class RescuesOfToday
    {
        /// <summary>
        /// Holds a date without a time, since it is compared with Now.Date.
        /// </summary>
        public DateTime Day;
        public int Count;
    }
}
