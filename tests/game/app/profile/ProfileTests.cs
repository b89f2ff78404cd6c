/*
 * Drives the edit dialog of the profile: texts are saved or refused, and pictures are paid for.
 * The constructor opens the dialog, so each test begins in it, and Write fills its inputs by
 * place: 0 is the name, 1 the nickname, 2 the month and 3 the day of birth. Results are read from
 * UserManager and from the words on the screen. Within a test the name, gold and picture carry
 * over from step to step. TurnRobot is a check of its own, made on the way to the robot's photo.
 */
using Brevant;

namespace Tests.Game.App.Profiles;

/// <summary>The user's own profile, changed by touches, checked and kept by the server.</summary>
public sealed class ProfileTests : PlayedTests
{
    public ProfileTests()
    {
        player.EnterRoom();
        player.Tap("ひなた");
        player.Tap("編集");
        player.WaitFor<UIProfileEditDialog>();
    }

    [Fact]
    public void What_the_player_saves_is_there_after_the_next_login()
    {
        // The texts are as long as allowed; further letters are refused.
        Write(0, "みなとまちのみなと");
        // Nine letters were typed and the ninth was dropped, so the counter stands at its limit.
        Assert.True(player.Sees("8 / 8"), "nobody counts his letters");
        Write(1, "ミナトン");
        Write(2, "10");
        Write(3, "3");
        player.Tap("保存する");
        player.Tap("はい");
        player.WaitFor(
            () => SceneObject.FindAny<UIProfileEditDialog>() is null && player.Sees("みなとまちのみな"),
            "the profile with the new name"
        );

        player.TapNamed("Back");
        player.LeaveToTitle();
        player.Tap("はい");
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        player.EnterRoom();

        // Read after a new login, so these values have outlived the session in which they were
        // typed.
        var user = UserManager.I.UserData;
        Assert.Equal(
            ("みなとまちのみな", "ミナトン", 10, 3),
            (user.Name, user.Nickname, user.Birthday.BirthMonth, user.Birthday.BirthDay)
        );
        player.Tap("みなと");
        player.Tap("編集");
        player.AssertScreen<UIProfileEditDialog>("home-name-set");
        player.AssertNoErrors();
    }

    /// <summary>
    /// A month without a day counts as not filled in, even if it is 13. Once the day is there too,
    /// the date is looked up and refused.
    /// </summary>
    [Theory]
    [InlineData(0, "み", "名前は2〜8文字")]
    [InlineData(0, "", "まだ何も入っていません")]
    [InlineData(2, "13", "まだ何も入っていません")]
    [InlineData(2, "13/1", "カレンダーにありません")]
    public void What_cannot_be_saved_is_explained_and_stays_to_be_mended(int field, string text, string explanation)
    {
        // "13/1" puts 13 into place 2 and 1 into place 3. An empty text still gives one empty
        // part, so the field is cleared.
        foreach (var part in text.Split('/'))
            Write(field++, part);
        player.Tap("保存する");
        player.WaitFor(() => player.Sees(explanation), explanation);
        player.Tap("OK");

        Assert.NotNull(SceneObject.FindAny<UIProfileEditDialog>());
        player.Step(60);
        // Leaving with changed texts has to bring up a question first; the name at the end shows
        // that nothing was saved.
        player.Press(Key.Escape);
        player.WaitFor(() => player.Sees("変えたところをのこさずに"), "the question whether he means it");
        player.Tap("はい");
        player.WaitFor(() => SceneObject.FindAny<UIProfileEditDialog>() is null, "the profile");
        Assert.Equal("ひなた", UserManager.I.UserName);
    }

    /// <summary>A picture of his own is free once, then it costs; one of the robot is always free.</summary>
    [Fact]
    public void A_new_picture_is_paid_for_and_stays()
    {
        Player.ChooseFile(Texture.Create(300, 200));
        var gold = UserManager.I.GetCurrentTotalGoldCount();
        // Starts with the present picture, so Add returns true just for an address that hasn't
        // been seen in this test.
        HashSet<string?> seen = [UserManager.I.UserData.ProfileImageUrl];
        // The first picture comes together with another name.
        Write(0, "みな");
        // Each row has the taps, the price and whether the address is new. The second row takes
        // the same file again: it costs 100 and yet gives an address already seen.
        foreach (
            var (way, price, isNew) in ((string[], int, bool)[])
                [
                    (["写真をえらぶ", "OK", "これにする", "保存する", "変える"], 0, true),
                    (["写真をえらぶ", "はい", "これにする", "保存する", "変える"], 100, false),
                    (["ロボットを撮る", "撮る", "保存する"], 0, true),
                ]
        )
        {
            foreach (var step in way)
            {
                player.Step(30);
                // A tap while the screens still change could miss its button, so they have to come
                // to rest first.
                player.WaitFor(() => !OutGameUIManager.I.UIStacker.IsBusy, step);
                if (step == "撮る")
                    TurnRobot();
                // isNew also picks the words here: of the two rows that reach this dialog, the
                // first is free and the second shows its price.
                if (step == "変える")
                    player.AssertReads<UIProfileCheckChangeImageDialog>(
                        isNew ? ["無料", $"{gold}"] : [$"{price}", $"{gold}"]
                    );
                player.Tap(step);
            }
            player.WaitFor(() => SceneObject.FindAny<UIProfileEditDialog>() is null, "the profile");
            // The assertion also lowers `gold`, so the next row starts from what is left.
            Assert.Equal(gold -= price, UserManager.I.GetCurrentTotalGoldCount());
            Assert.Equal(isNew, seen.Add(UserManager.I.UserData.ProfileImageUrl));
            // Opens the dialog again for the next row, and after the last row for the attempt
            // without enough gold.
            player.Tap("編集");
        }

        // One less than the price of 100, so the change has to be refused.
        player.SetGold(99);
        foreach (var step in (string[])["写真をえらぶ", "はい", "これにする", "保存する", "変える"])
        {
            player.Step(30);
            player.WaitFor(() => !OutGameUIManager.I.UIStacker.IsBusy, step);
            player.Tap(step);
        }
        player.WaitFor(() => player.Sees("ゴールドが足りません"), "why the picture stays");
        player.Tap("OK");
        player.Tap("やめる");
        player.AssertStays(() => $"{UserManager.I.UserName} {UserManager.I.UserData.ProfileImageUrl}");
        // The name is still the one saved with the first picture.
        Assert.Equal("みな", UserManager.I.UserName);
        player.AssertNoErrors();
    }

    /// <summary>He follows the fingers, from whichever side one looks at him.</summary>
    void TurnRobot()
    {
        var view = SceneObject.FindAny<UICustomView>()!.Box;
        // The second, longer drag looks at him from another side, where moving and zooming must
        // still go the way of the fingers.
        foreach (var way in (int[])[150, 600])
        {
            // Taken half a unit before the chest, because a point in the middle of him could stay
            // in place while he turns.
            var nose = Seen(.5f);
            player.Drag(view, new Vector2(way, 0), () => { });
            Assert.NotEqual(nose, Seen(.5f));
            var middle = Seen(0);
            player.PullWithTwo(new Vector2(.5f, .5f), .3f, .2f);
            Assert.True(Seen(0).Z > middle.Z, "fingers that come together send him away");
            // The fingers keep their distance of .3, so this moves him without zooming.
            player.PullWithTwo(new Vector2(.5f, .5f), .3f, .3f, new Vector2(.05f, .05f));
            Assert.True(Seen(0).X > middle.X && Seen(0).Y > middle.Y, "he goes elsewhere than two fingers");
        }

        // Where a point this far before the robot's chest is on the screen, and how far away.
        static Vector3 Seen(float before) =>
            SceneObject.FindAny<CustomView>()!.Object.GetInChildren<Camera>()!.WorldToViewport(new(0, .8f, before));
    }

    /// <summary>
    /// The place is the input's index among the dialog's children, so a new input in between would
    /// shift the numbers used above.
    /// </summary>
    void Write(int place, string text) =>
        player.Type(SceneObject.FindAny<UIProfileEditDialog>()!.Object.GetAllInChildren<TextInput>()[place], text);
}
