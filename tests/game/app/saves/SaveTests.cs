/*
 * Checks how saved records and the sign-in token pass through the encrypted preferences, including
 * contents that are broken or of the wrong type. Every test gets its own engine, which is made
 * before the constructor initialises the preferences and disposed at the end. Records are written
 * by SetDirty or put in as raw text, then read with TryGetData.
 */
using Brevant;
using Brevant.Net;
using Quorix;
using Tests.Engine;

namespace Tests.Game.App.Saves;

[Collection("engine")]
public sealed class SaveTests : IDisposable
{
    readonly BareEngine engine = new();

    public SaveTests() => AppCryptoPrefs.Initialize();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void What_the_player_chose_is_read_again_and_nobody_can_read_it_in_the_file()
    {
        var option = new OptionSaveData();
        option.SetBgmVolume(0.25f);
        option.SetIsHighFramerate(false);
        option.SetDirty(save: true);

        Assert.True(AppCryptoPrefs.TryGetData<OptionSaveData>(out var read));
        Assert.Equal((0.25f, 30), (read.BgmVolume, read.GetFrameRate()));
        // The name of a field is searched for, as it would stand in the file if the record were
        // stored as plain JSON.
        Assert.DoesNotContain("Volume", File.ReadAllText(Path.Combine(engine.DataFolder, "preferences.json")));
    }

    [Fact]
    public void A_damaged_record_is_made_afresh_and_the_others_stay()
    {
        // The text breaks off inside a name, so it can't be parsed at all, unlike a record in
        // which one value has the wrong type.
        const string damaged = """{"m_outGameAudio": {"SeVol""";
        new MilestoneSaveData().SetDirty(false);
        CryptoPrefs.SetString("Option", damaged);

        // False still comes with a usable record, filled with defaults such as the volume .5.
        // Saving that record must not lose the damaged text, which is kept under "Option.unread".
        Assert.False(AppCryptoPrefs.TryGetData<OptionSaveData>(out var option));
        Assert.Equal(0.5f, option.SeVolume);
        Assert.True(AppCryptoPrefs.TryGetData<MilestoneSaveData>(out _));
        option.SetDirty(save: true);
        Assert.Equal(damaged, CryptoPrefs.GetString("Option.unread", ""));
    }

    [Fact]
    public void A_field_that_had_another_type_costs_nothing_else()
    {
        // Each fault costs its own value: the word for a number gives the default .5, "four" drops
        // out of the list, and the label that is an array becomes empty while the latitude after
        // it is still read.
        CryptoPrefs.SetString(
            "Map",
            """
            {
                "m_Sensitivity": "high",
                "m_PlayRadio": true,
                "m_PendingClearQuestIds": [3, "four", 5],
                "m_ExternalMapSaveData": [
                    { "Id": 1, "Label": "駅", "IsNew": null },
                    { "Id": 2, "Label": ["海"], "Latitude": 35.5 }
                ]
            }
            """
        );
        Assert.True(AppCryptoPrefs.TryGetData<MapSaveData>(out var map));
        Assert.Equal((0.5f, true), (map.Sensitivity, map.PlayRadio));
        Assert.Equal([3, 5], map.PendingClearQuestId);
        Assert.Equal(["駅", ""], map.ExternalMapSaveData.Select(place => place.Label));
        Assert.Equal(35.5, map.ExternalMapSaveData[1].Latitude);
    }

    [Fact]
    public void Every_record_is_stored_as_it_was_read()
    {
        // The types are found by reflection, so a new record is tested without being named here.
        // It needs a constructor without parameters.
        foreach (
            var type in typeof(PrefsData)
                .Assembly.GetTypes()
                .Where(type => type.IsSubclassOf(typeof(PrefsData)) && !type.IsAbstract)
        )
        {
            var record = (PrefsData)Activator.CreateInstance(type)!;
            record.Init();
            var text = PrefsJson.Write(record);
            // The type is known only at run time, so the generic Read has to be built for it.
            var read = (PrefsData)
                typeof(PrefsJson).GetMethod(nameof(PrefsJson.Read))!.MakeGenericMethod(type).Invoke(null, [text])!;
            read.OnDeserialized();
            Assert.Equal(text, PrefsJson.Write(read));
        }
    }

    [Fact]
    public void A_token_that_nobody_can_read_any_more_is_asked_for_anew()
    {
        AppCryptoPrefs.SetString(PrefsKey.AuthToken, "\u0001ち\uFFFD");
        GameProgram.SignIn(token => token == "" ? "a1" : token);
        // This would answer b2 if a token were asked for again. That a1 remains shows that the
        // first sign-in replaced the unreadable token and stored the new one.
        GameProgram.SignIn(token => token == "" ? "b2" : token);
        Assert.Equal("a1", new UserAuth().AuthToken);
    }
}
