using Brevant.Live.Service;
using Brevant.Net;

namespace Ruravazo.Share.Meteo;

/// <summary>Creates the list of falling objects, with lane and time. The same seed gives all viewers the same list.</summary>
public static class StageCreater
{
    public const float SpeedUpDelayTime = 2.5f,
        FinishWaitTIme = 2;
    const int Lanes = 5;

    public static MeteoWaveInfo[] CreateWave(int seed, LiveGameMeteoDetailSetting[] settings)
    {
        // Seeded, it draws the same numbers on all machines.
        var random = new Random(seed);
        return
        [
            .. settings.Select(
                (setting, i) =>
                    new MeteoWaveInfo { RemainTime = setting.RemainTime, MeteoWave = SetStageInfo(random, setting, i) }
            ),
        ];
    }

    /// <summary>Seconds at the end of a wave in which nothing new comes, so that the last things have time to fall.</summary>
    static float GetWaitTime(int wave) => wave == 0 ? FinishWaitTIme : FinishWaitTIme + SpeedUpDelayTime;

    /// <summary>Lists the objects to catch first, then those to avoid.</summary>
    static MeteoItemInfo[] SetStageInfo(Random random, LiveGameMeteoDetailSetting setting, int wave)
    {
        var lanes = GetLanes(random);
        List<int> add = [],
            sub = [];
        var time = setting.RemainTime - GetWaitTime(wave);
        var (addStep, subStep) = (time / setting.AddItemCount, time / setting.SubItemCount);
        var (nextAdd, nextSub) = (addStep, subStep);
        for (var i = 0; i < setting.AddItemCount + setting.SubItemCount; i++)
        {
            var isAdd = nextAdd < nextSub;
            if (isAdd)
                nextAdd += addStep;
            else
                nextSub += subStep;
            (isAdd ? add : sub).Add(GetPopIndex(random, lanes));
        }
        return
        [
            GetItemInfo(random, MeteoItem.Add, add, time, setting.MinAddSpeed, setting.MaxAddSpeed),
            GetItemInfo(random, MeteoItem.Sub, sub, time, setting.MinSubSpeed, setting.MaxSubSpeed),
        ];
    }

    static List<int> GetLanes(Random random)
    {
        List<int> lanes = [];
        for (var lane = 0; lanes.Count < Lanes; lanes.Add(lane))
            while (lanes.Contains(lane))
                lane = random.Next(0, Lanes);
        return lanes;
    }

    /// <summary>Takes one of the two lanes that were used longest ago.</summary>
    static int GetPopIndex(Random random, List<int> lanes)
    {
        var chosen = random.Next(0, 2);
        var lane = lanes[chosen];
        lanes.RemoveAt(chosen);
        lanes.Add(lane);
        return lane;
    }

    static MeteoItemInfo GetItemInfo(
        Random random,
        MeteoItem type,
        List<int> lanes,
        float time,
        float minSpeed,
        float maxSpeed
    )
    {
        var drawn = lanes
            .Select(_ => (Delay: (float)random.NextDouble(), Speed: random.Next((int)minSpeed, (int)maxSpeed)))
            .ToArray();
        return new MeteoItemInfo
        {
            ItemType = type,
            PopIndex = [.. lanes],
            PopInterval = time / lanes.Count,
            PopDeley = [.. drawn.Select(one => one.Delay)],
            Speed = [.. drawn.Select(one => one.Speed)],
        };
    }
}
