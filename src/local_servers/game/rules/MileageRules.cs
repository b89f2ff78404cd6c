using Brevant.Net;

namespace LocalServers.Game;

/// <summary>What the robot walks in a week, the points it brings, and what these buy. No device here counts the player's own steps.</summary>
static class MileageRules
{
    /// <summary>A week of 50 km: the robot is quick, and each of his steps is five metres long.</summary>
    const double StepsOfMetre = 0.2;
    const int StepsOfPoint = 100,
        MostSteps = 10000,
        MostPoints = 999,
        Week = 7;

    /// <summary>Called with each report of the way.</summary>
    public static void Count(Call call, double metres)
    {
        if (metres <= 0)
            return;
        var walk = OfThisWeek(call);
        walk.Metres += metres;
        call.Save(walk);
    }

    /// <summary>Points that a look at the record brings: none until the story has come to it.</summary>
    public static int Waiting(Call call)
    {
        if (Story.Part(call).Episode.EpisodeNum < call.Master.Numbers.MileageStartEpisodeNum)
            return 0;
        var walk = OfThisWeek(call);
        return Math.Min(MostSteps, (int)(walk.Metres * StepsOfMetre)) / StepsOfPoint - walk.Settled / StepsOfPoint;
    }

    public static void AddTo(Rules rules)
    {
        rules.Add<MileageSettleRequest, MileageSettleResponse>(
            (call, _, answer) =>
            {
                var walk = OfThisWeek(call);
                answer.BeforeSteps = walk.Settled;
                answer.BeforeMileagePoint = call.Find<UserMileage>()?.Point ?? 0;
                answer.WeeklySteps = (int)(walk.Metres * StepsOfMetre);
                answer.AfterMileagePoint = Pay(call, walk);
                answer.AfterSteps = walk.Settled;
                call.Save(walk);
                answer.WeeklyMileage = (float)(walk.Metres / 1000);
                answer.MaxStepCount = MostSteps;
                answer.MaxMileagePoint = MostPoints;
                answer.BaseStep = StepsOfPoint;
                answer.PointPerBaseStep = 1;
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
                if (request.Amount > limit - already)
                    throw new Refusal(ErrorType.Notification, "今週のぶんは、おしまいです。");
                if (mileage.Point < points * request.Amount)
                    throw new Refusal(ErrorType.Notification, "ポイントがたりません。もうすこし歩きましょう。");
                call.RequireRoomFor(bought);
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

    /// <summary>Pays for the steps that haven't brought any points yet. Returns the new total.</summary>
    static int Pay(Call call, WeeklyWalk walk)
    {
        var mileage = call.Find<UserMileage>() ?? new UserMileage();
        // Steps that were paid for stay counted, even if an older version made them shorter.
        var steps = Math.Clamp((int)(walk.Metres * StepsOfMetre), walk.Settled, MostSteps);
        mileage.Point = Math.Min(MostPoints, mileage.Point + steps / StepsOfPoint - walk.Settled / StepsOfPoint);
        walk.Settled = steps;
        call.Change(mileage);
        return mileage.Point;
    }

    /// <summary>A week that is over pays before it is forgotten.</summary>
    static WeeklyWalk OfThisWeek(Call call)
    {
        var monday = call.Now.Date.AddDays(-(((int)call.Now.DayOfWeek + Week - 1) % Week));
        var walk = call.Find<WeeklyWalk>();
        if (walk?.Monday == monday)
            return walk;
        if (walk is not null)
            Pay(call, walk);
        var fresh = new WeeklyWalk { Monday = monday };
        call.Save(fresh);
        return fresh;
    }

    [Serializable]
    class WeeklyWalk
    {
        public DateTime Monday;
        public double Metres;

        /// <summary>Steps that have brought their points.</summary>
        public int Settled;

        /// <summary>How often each offer was bought, by its number.</summary>
        public Dictionary<int, int> Bought = [];
    }
}
