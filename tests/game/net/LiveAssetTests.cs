/*
 * Pins down which asset names a live and its games produce, and in what order, from data built by
 * hand. Nothing is loaded from these paths; only the lists of names are compared.
 */
using Brevant.Live;
using Brevant.Net;
using Tests.Engine;

namespace Tests.Game.Net;

[Collection("engine")]
public sealed class LiveAssetTests : IDisposable
{
    readonly BareEngine engine = new(BareEngine.BuiltIn);

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_live_names_all_that_it_needs_in_order()
    {
        var live = new LiveInitialize
        {
            LiveStages = [new LiveStage { ModelId = 12 }],
            SingColorAssetIds = [34],
            AssetPaths = ["Live/Some"],
            BgmId = 5,
            LiveGameSettingList =
            [
                new LiveGameSettingForUser { Type = LiveGameType.Quiz, BgmId = 6 },
                new LiveGameSettingForUser { Type = LiveGameType.Rps },
            ],
        };
        // Pelloma 2 stands in both PellomaId and PellomaIds, yet its four models appear once. Ids
        // are padded, so colour 34 becomes 000034. The quiz's music, 6, comes before the live's
        // own, 5, and the game without a BgmId adds no name.
        Assert.Equal(
            [
                "Character/Model/20001",
                "Character/Model/21001",
                "Character/Model/22001",
                "Character/Model/23001",
                "Live/Scenes/LiveStage_0000012",
                "Live/Stage/ColorData/000034",
                "Live/Some",
                "Audio/BGM/BGM_0000000006",
                "Audio/BGM/BGM_0000000005",
            ],
            live.GetAssetNames(new LiveForUser { PellomaId = 2, PellomaIds = [2] })
        );
    }

    [Fact]
    public void A_game_names_its_objects_atlases_and_sounds()
    {
        var data = new ServiceAssetData
        {
            m_data =
            [
                new()
                {
                    SettingId = 1,
                    Object = ["a/{pellomaId}/b"],
                    AtlasStr = ["livecommon"],
                    Se = [0, (SoundId.SE)7],
                },
                new() { SettingId = 2 },
            ],
        };
        // No entry has setting 99, so the names come from entry 1, with 12 put in for the
        // placeholder and sound 0 left out. Setting 2 does exist, so its empty entry counts and
        // nothing is borrowed.
        Assert.Equal(["a/12/b", "Atlas/LiveCommon/LiveCommon", "Audio/SE/SE_0000000007"], data.GetAssetPath(99, 12));
        Assert.Empty(data.GetAssetPath(2, 12));
        Assert.Empty(new ServiceAssetData().GetAssetPath(1, 12));
    }
}
