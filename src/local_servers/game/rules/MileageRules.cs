using Brevant.Net;

namespace LocalServers.Game;

/// What the robot walks in a week, the points it brings, and what these buy. No device here counts the player's own steps.
static class MileageRules
{
    const double StepsOfMetre = 1.4;
    const int StepsOfPoint = 100,
        MostSteps = 10000,
        MostPoints = 999,
        Week = 7;

    /// With each report of the way.
    public static void Count(Call call, double metres)
    {
        if (metres <= 0)
            return;
        var walk = OfThisWeek(call);
        walk.Metres += metres;
        call.Save(walk);
    }

    /// Points that a look at the record brings.
    public static int Waiting(Call call)
    {
        var walk = OfThisWeek(call);
        return Math.Min(MostSteps, (int)(walk.Metres * StepsOfMetre)) / StepsOfPoint - walk.Settled / StepsOfPoint;
    }

    public static void AddTo(Rules rules)
    {
        rules.Add<MileageSettleRequest, MileageSettleResponse>(
            (call, _, answer) =>
            {
                var walk = OfThisWeek(call);
                var mileage = call.Find<UserMileage>() ?? new UserMileage();
                (answer.BeforeSteps, answer.BeforeMileagePoint) = (walk.Settled, mileage.Point);
                answer.WeeklySteps = (int)(walk.Metres * StepsOfMetre);
                answer.AfterSteps = Math.Min(MostSteps, answer.WeeklySteps);
                mileage.Point = Math.Min(
                    MostPoints,
                    mileage.Point + answer.AfterSteps / StepsOfPoint - walk.Settled / StepsOfPoint
                );
                walk.Settled = answer.AfterSteps;
                call.Save(walk);
                call.Change(mileage);
                answer.AfterMileagePoint = mileage.Point;
                answer.WeeklyMileage = (float)(walk.Metres / 1000);
                (answer.MaxStepCount, answer.MaxMileagePoint) = (MostSteps, MostPoints);
                (answer.BaseStep, answer.PointPerBaseStep) = (StepsOfPoint, 1);
                answer.ShopItemSwitchedAt = walk.Monday.AddDays(Week);
                answer.ShopItems = [.. call.Master.MileageGoods.Select((_, i) => Offer(call, walk, i))];
            }
        );
        rules.Add<MileageBuyRequest, MileageBuyResponse>(
            (call, request, answer) =>
            {
                var walk = OfThisWeek(call);
                var mileage = call.Find<UserMileage>() ?? new UserMileage();
                if (request.Id < 1 || request.Id > call.Master.MileageGoods.Length || request.Amount < 1)
                    throw new Refusal(ErrorType.Notification, "その品は、もうありません。");
                var (item, points, limit) = call.Master.MileageGoods[request.Id - 1];
                var bought = CommonItem.Of(item.Type, item.Id, item.Amount * request.Amount);
                var already = walk.Bought.GetValueOrDefault(request.Id);
                if (already + request.Amount > limit)
                    throw new Refusal(ErrorType.Notification, "今週のぶんは、おしまいです。");
                if (mileage.Point < points * request.Amount)
                    throw new Refusal(ErrorType.Notification, "ポイントがたりません。もうすこし歩きましょう。");
                if (!call.HasRoomFor(bought))
                    throw new Refusal(ErrorType.Notification, "かばんがいっぱいで、持てません。");
                mileage.Point -= points * request.Amount;
                walk.Bought[request.Id] = already + request.Amount;
                call.Save(walk);
                call.Change(mileage);
                call.Give(bought);
                answer.UpdatedShopItem = Offer(call, walk, request.Id - 1);
            }
        );
    }

    static MileageShopItem Offer(Call call, WeeklyWalk walk, int index)
    {
        var (item, points, limit) = call.Master.MileageGoods[index];
        var (name, description) = Tables.ItemNames.Find(call.Master, item);
        return new()
        {
            Id = index + 1,
            Name = name,
            Description = description,
            ItemType = item.Type,
            ItemId = item.Id,
            Amount = item.Amount,
            RequiredPoint = points,
            PurchaseLimit = limit,
            UserPurchaseCount = walk.Bought.GetValueOrDefault(index + 1),
        };
    }

    static WeeklyWalk OfThisWeek(Call call)
    {
        var monday = call.Now.Date.AddDays(-(((int)call.Now.DayOfWeek + Week - 1) % Week));
        return call.Find<WeeklyWalk>() is { } walk && walk.Monday == monday ? walk : new WeeklyWalk { Monday = monday };
    }

    [Serializable]
    class WeeklyWalk
    {
        public DateTime Monday;
        public double Metres;

        /// Steps that have brought their points.
        public int Settled;

        /// How often, by the number of the offer.
        public Dictionary<int, int> Bought = [];
    }
}
