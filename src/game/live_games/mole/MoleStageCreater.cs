/*
 * Turns a seed and the settings of a round into waves of timed pops. Create handles the settings
 * in order of Wave with one shared Random; for each, SetStageInfo draws the times, sorts them, and
 * lets Holes pick a free hole for each pop. Adding, removing or reordering a draw changes what
 * comes after it, so the same seed would give another stage.
 */
using Brevant.Live.Service;
using Brevant.Net;

namespace Brevant.Share.Mole;

/// <summary>Creates the list of moles, with hole and time. The same seed gives all viewers the same list.</summary>
public static class StageCreater
{
    public const int MoleMax = 9;

    /// <summary>Seconds for which a mole takes a hole.</summary>
    public const float PopAnimationTime = 1;

    public static MoleWaveInfo[] Create(int seed, LiveGameMoleDetailSetting[] settings)
    {
        // Seeded, it draws the same numbers on all machines.
        var random = new Random(seed);
        return [.. settings.OrderBy(setting => setting.Wave).Select(setting => SetStageInfo(random, setting))];
    }

    static MoleWaveInfo SetStageInfo(Random random, LiveGameMoleDetailSetting setting)
    {
        List<(MoleItemType Type, float Time)> pops = [];
        void AddPopItems(float interval, int count, MoleItemType type)
        {
            var time = 0f;
            for (var i = 0; i < count; i++)
            {
                var jitter = (float)random.NextDouble();
                // The interval is added before the pop, so the first one comes a whole interval
                // into the wave. An interval of 5 gives pops at 5 to 6, 10 to 11 and so on.
                time += interval;
                pops.Add((type, time + jitter));
            }
        }

        // Later divisions are denser, and each spreads over the whole wave.
        var (divisions, left) = (setting.DivisionCount, setting.TotalCount);
        for (var i = 1; i <= divisions; i++)
        {
            // Division i gets i parts of the sum 1 + 2 + ... + divisions, rounded down. With 10
            // items in 3 divisions the shares are 1, 3 and 5; the last division adds what is left,
            // 6, so that the total stays 10.
            var count = (int)((float)i / (divisions * (divisions + 1) / 2) * setting.TotalCount);
            AddPopItems(setting.RemainTime / count, i == divisions ? left : count, MoleItemType.Add);
            left -= count;
        }
        AddPopItems(setting.RemainTime / setting.SubItemCount, setting.SubItemCount, MoleItemType.Sub);
        // Take has to be called in order of time, since it frees holes by the time it is given;
        // hence the sorting below.
        var holes = new Holes(random);
        return new MoleWaveInfo
        {
            RemainTime = setting.RemainTime,
            MoleWave =
            [
                .. pops.OrderBy(pop => (int)(pop.Time * 100))
                    .Select(pop => new MolePopItemInfo
                    {
                        ItemType = pop.Type,
                        PopIndex = holes.Take(pop.Time),
                        PopTime = pop.Time,
                    }),
            ],
        };
    }

    sealed class Holes(Random random)
    {
        readonly List<int> free = [.. Enumerable.Range(0, MoleMax)];
        readonly List<(int Hole, float EndTime)> used = [];

        public int Take(float time)
        {
            // The copy is needed because the loop removes from the list that it filters.
            foreach (var over in used.Where(hole => hole.EndTime <= time).ToArray())
            {
                used.Remove(over);
                free.Add(over.Hole);
            }
            // With all nine holes busy, hole 0 is used again and no number is drawn.
            var hole = 0;
            if (free.Count > 0)
            {
                var chosen = random.Next(0, free.Count);
                hole = free[chosen];
                free.RemoveAt(chosen);
            }
            used.Add((hole, time + PopAnimationTime));
            return hole;
        }
    }
}
