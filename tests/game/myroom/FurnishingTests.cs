/*
 * Plays the furnishing of a room from the screen inwards: taps, drags and key presses go in
 * through the player, and the checks read the game's managers, the scene and pictures of the
 * screens. Tests reach the editor with OpenEditor; those that move a piece choose it with Touch or
 * Choose and settle it with DecideButton. Money and stored things are handed out through the
 * player, and some tests reach into the game server's store or make one request fail. The waits
 * matter, since the camera moves and the server answers some frames later.
 */
using Brevant;
using Brevant.Live;
using Brevant.Net;
using LocalServers.Game;

namespace Tests.Game.MyRoom;

/// <summary>The room as a finger furnishes it, on the game's own servers.</summary>
public sealed class FurnishingTests : PlayedTests
{
    const int Cushion = 1000082,
        NightSky = 8;

    /// <summary>
    /// Goes from outside the room into the editor. The label of the shop's button serves as the
    /// sign, here and in later waits, that the editor shows its own buttons again.
    /// </summary>
    void OpenEditor()
    {
        player.EnterRoom();
        player.Tap("おへや");
        player.WaitFor(() => player.Sees("家具のお店"), "the editor");
        // The camera still moves while the editor opens.
        player.Step(120);
    }

    /// <summary>Touches a piece of furniture where it is seen.</summary>
    UserMyRoomObject Touch(Predicate<UserMyRoomObject> which)
    {
        // A piece that fits has to be in the room, or the next line fails. The Info handed back
        // belongs to the instance itself, so it shows later moves.
        var found = Array.Find(Instances(), instance => which(instance.Info))!;
        player.Touch(PlaceOf(found));
        player.Step(30);
        return found.Info;
    }

    /// <summary>
    /// Gives the middle of the model as a part of the screen's width and height, which is what the
    /// player's Touch and Pull take. It is right only for the camera's present view, so let the
    /// camera come to rest first.
    /// </summary>
    Vector2 PlaceOf(MyRoomObjectEditInstance piece)
    {
        player.WaitFor(() => piece.Instance?.GetInChildren<MeshRenderer>() is not null, "its model");
        var middle = piece.Instance!.GetInChildren<MeshRenderer>()!.Bounds.Center;
        var seen = MyRoomCameraManager.I.MainCamera.WorldToViewport(middle);
        return new(seen.X, seen.Y);
    }

    UserMyRoomObject Touch(string name) => Touch(piece => piece.MyRoomObject.Name == name);

    void Choose(Predicate<UserMyRoomObject> which)
    {
        // The condition itself touches the piece again on each try while the button is missing,
        // and leaves off once it is there, so that a chosen piece gets no further touch.
        player.WaitFor(
            () =>
            {
                // The room takes no finger until the server knows where the last piece stands.
                if (Button("DecideButton") is null)
                    Touch(which);
                return Button("DecideButton") is not null;
            },
            "what can be done with the piece"
        );
        player.Step(60);
    }

    [Fact]
    public void A_piece_is_bought_in_a_chosen_colour_put_down_turned_and_put_away()
    {
        player.Give(CommonItem.Of(CommonItemType.Item, CommonItem.COIN_ITEM_ID, 5000));
        // With this rank he can buy some of the dear things, and others only with the next one.
        Raise(13);
        OpenEditor();
        OpenShop();
        player.AssertScreen<UIMyRoomShopList>("room-shop");
        // The ids from before the purchase tell the new piece from others of its kind.
        var before = Pieces().Select(piece => piece.ManageId).ToHashSet();
        var coins = UserManager.I.GetCoinAmount();

        // Square ones can be turned anywhere.
        var article = SceneObject
            .FindAll<UIMyRoomShopItem>()
            .Select(cell => cell.Data)
            .First(one => one is { IsObject: true, Color: not "", Object: { } piece } && piece.Width == piece.Depth);
        // The colours of an article are separate shop items with one GroupId. The last one is
        // bought, which Look picks too by taking the last icon.
        var colours = MasterDataManager.I.MyRoomShopItemList!.Where(one => one.GroupId == article.GroupId).ToArray();
        // He has just enough, once he has one coin more.
        var materials = colours[^1].GetMaterialItem();
        // He gets exactly the materials that are needed, so they have to be at 0 after the
        // purchase.
        foreach (var material in materials)
            player.SetAmount((int)material.ItemId, (int)material.Amount);
        var price = (int)colours[^1].GetCoinItem()!.Amount;
        // One coin too few: the article can still be looked at, but not paid for.
        player.SetCoins(price - 1);
        Look("room-article-dear");
        player.GoBack(() => SceneObject.FindAny<UIMyRoomConfirm>() is null, "the shop");
        player.Step(60);
        // The shop covers the room, so the room's camera has to be off; it is checked again below
        // when the editor is back.
        Assert.False(MyRoomCameraManager.I.MainCamera.Enabled, "the room is drawn behind the shop");
        player.SetCoins(price);
        Look("room-article");
        player.Tap("おへやに置く");
        player.WaitFor(() => Button("DecideButton") is not null, "the way to put it down");
        player.Step(120);
        player.Tap(Button("DecideButton")!);
        // He had exactly the price, so an empty purse shows that this sum was taken, once.
        player.WaitFor(() => UserManager.I.GetCoinAmount() == 0, "the price");
        Assert.All(materials, one => Assert.Equal(0, UserManager.I.GetItemAmount((int)one.ItemId)));
        // Gives him what he would have had left, so that the shop's filter for what he can buy now
        // has coins to go by.
        player.SetCoins(coins - price);

        var bought = Assert.Single(Pieces(), piece => !before.Contains(piece.ManageId));
        Assert.Equal(colours[^1].ItemId, bought.MyRoomObjectId);
        // The piece stands in the room before the server has answered; until then its
        // UserMyRoomObjectId is empty, and Choose below looks for it by that id.
        player.WaitFor(() => bought.UserMyRoomObjectId != "", "the piece's number at the server");
        player.WaitFor(() => player.Sees("家具のお店"), "the editor again");
        player.Step(120);
        Assert.True(MyRoomCameraManager.I.MainCamera.Enabled, "the room isn't drawn any more");

        // Kept as values, since the piece's own Direction changes when it is turned.
        var (id, direction) = (bought.UserMyRoomObjectId, bought.Direction);
        Choose(piece => piece.UserMyRoomObjectId == id);
        player.TapNamed("rotate");
        player.Step(30);
        player.Tap(Button("DecideButton")!);
        player.Step(120);
        Assert.NotEqual(direction, Pieces().Single(piece => piece.UserMyRoomObjectId == id).Direction);

        var bowl = Touch("金魚ばち");
        player.WaitFor(() => Button("DecideButton") is not null, "what can be done with the bowl");
        player.Step(60);
        player.TapNamed("m_storeButtonRoot");
        player.Step(120);
        player.Tap("しまった家具");
        // The storage is searched by MyRoomObjectId, the kind, while the room is searched below by
        // the id of this one bowl.
        player.WaitFor(
            () => SceneObject.FindAll<UIMyRoomStoreItem>().Any(cell => cell.Data.MyRoomItemId == bowl.MyRoomObjectId),
            "the bowl in the storage"
        );
        Assert.DoesNotContain(Pieces(), piece => piece.UserMyRoomObjectId == bowl.UserMyRoomObjectId);

        player.GoBack(() => player.Sees("家具のお店"), "the editor again");
        player.Step(60);
        OpenShop();
        player.TapNamed("sort");
        player.AssertScreen<UIMyRoomShopList>("room-shop-dear");
        // He has rank 13, so the choice of 15 only brings word of the rank it needs.
        player.Tap("15");
        player.WaitFor(() => player.Sees("ランク15から、どうぞ"), "for whom it is");
        player.Tap("OK");
        player.Tap("コイン");
        player.Tap("いま買えるものだけ");
        player.Tap(SceneObject.FindAll<UIMyRoomColorFilterItem>()[1].Object.GetInChildren<Control>()!);
        player.AssertScreen<UIMyRoomShopSort>("room-shop-filter");
        player.TapNamed("close");
        player.AssertScreen<UIMyRoomShopList>("room-shop-now");
        // The lines are sorted, so the text changes only with what is stored or where things
        // stand, not with the order they come in.
        player.AssertStays(() =>
            string.Join(
                '\n',
                MyRoomManager
                    .I.Sort.StoreList.Select(kept => $"{kept.MyRoomItemId} stored: {kept.Amount}")
                    .Order()
                    .Append(Places())
            )
        );
        player.AssertNoErrors();

        // Looks at the article in its last colour.
        void Look(string name)
        {
            var cell = SceneObject.FindAll<UIMyRoomShopItem>().First(cell => cell.Data == article);
            player.Tap(cell.Object.GetInChildren<Control>()!);
            player.WaitFor<UIMyRoomObjectIconItem>();
            player.Step(30);
            player.Tap(SceneObject.FindAll<UIMyRoomObjectIconItem>()[^1].Object.GetInChildren<Control>()!);
            player.AssertScreen<UIMyRoomConfirm>(name);
        }
    }

    [Fact]
    public void Of_what_is_stored_so_much_is_sold_as_the_player_says()
    {
        const int picture = 1000081,
            wallpaper = 2000010,
            lawn = 2000014;
        // Three cushions, so that two can be sold and one is left to put out.
        player.Give(
            CommonItem.Of(CommonItemType.MyRoomObject, Cushion, 3),
            CommonItem.Of(CommonItemType.MyRoomObject, picture),
            CommonItem.Of(CommonItemType.MyRoomDecoration, wallpaper),
            CommonItem.Of(CommonItemType.MyRoomDecoration, lawn)
        );
        OpenEditor();
        var coins = UserManager.I.GetCoinAmount();
        player.Tap("しまった家具");
        player.WaitFor(() => Cell(Cushion) is not null, "the cushions");
        player.Step(30);
        player.TapNamed("sort");
        player.AssertScreen<UIMyRoomStoreList>("room-storage");
        player.Tap(Cell(Cushion)!.Object.GetInChildren<Control>()!);
        player.AssertScreen<UIMyRoomStoreConfirm>("room-stored");
        player.Tap("売る");
        // A second tap on the same button sells nothing yet.
        player.Touch(new(.33f, .06f));
        player.TapNamed("back");
        player.Tap("売る");
        // The number starts at 1: two up and one down make 2, which go for twice SellPrice, and 1
        // of 3 cushions is left.
        foreach (var sign in (string[])["plus", "plus", "minus"])
            player.TapNamed(sign);
        player.AssertScreen<UIMyRoomStoreConfirm>("room-sale");
        player.Tap("売る");
        player.WaitFor(() => UserManager.I.GetCoinAmount() == coins + 2 * MyRoomConstants.SellPrice, "their price");
        player.WaitFor(() => Cell(Cushion)?.Data.Amount == 1, "the one that is left");
        player.AssertScreen<UIMyRoomStoreList>("room-storage-after");
        player.Follow("所持数 テーマ うち #close");
        player.AssertScreen<UIMyRoomStoreList>("room-storage-chosen");
        player.Follow("テーマ もどす #close");
        // There is room for one more piece.
        var setting = MyRoomManager.I.Setting;
        var most = setting.ObjectMaxCount;
        // The cushion takes the last free place, so the picture that follows is refused.
        setting.ObjectMaxCount = MyRoomObjectManager.I.GetObjectCount() + 1;
        PutOut(Cushion);
        player.Tap("しまった家具");
        // The callback runs while the picture is held: the first try is refused, then the old
        // limit is set again, so that PutOut's own try succeeds with the same piece.
        PutOut(picture, () =>
        {
            player.Tap(Button("DecideButton")!);
            player.WaitFor(() => player.Sees("おへやに置ける家具の数が、いっぱいです"), "word that it is too full");
            player.Tap("OK");
            player.Step(60);
            setting.ObjectMaxCount = most;
        });
        Assert.Equal(coins + 2 * MyRoomConstants.SellPrice, UserManager.I.GetCoinAmount());
        foreach (var decoration in (int[])[wallpaper, lawn])
        {
            player.Tap("しまった家具");
            // A stored wallpaper or floor leads back to the editor without the DecideButton that
            // pieces need.
            Choose(decoration);
            player.WaitFor(() => player.Sees("家具のお店"), "the editor");
            player.Step(60);
        }
        // Compared as one sorted text, so other textures whose names begin in the same way have to
        // be gone from the scene as well.
        player.WaitFor(() => Decorations() == $"{wallpaper} {lawn}", "other walls and another floor");
        player.AssertStays(() => $"{Decorations()}\n{Places()}");
        player.AssertNoErrors();

        // The wallpapers and floors that are drawn.
        static string Decorations() =>
            string.Join(
                ' ',
                SceneObject
                    .FindAll<MeshRenderer>()
                    .Select(part => part.Material?.Texture?.AssetName ?? "")
                    .Where(name => name.StartsWith("20000"))
                    .Distinct()
                    .Order()
            );

        // Null while the storage isn't shown or holds none of this item, which is what the waits
        // ask for.
        static UIMyRoomStoreItem? Cell(int item) =>
            SceneObject.FindAll<UIMyRoomStoreItem>().Find(cell => cell.Data.MyRoomItemId == item);

        void Choose(int item)
        {
            player.WaitFor(() => Cell(item) is not null, "the storage");
            player.Step(30);
            player.Tap(Cell(item)!.Object.GetInChildren<Control>()!);
            player.Tap("おへやに置く");
        }

        void PutOut(int item, Action? first = null)
        {
            var before = Standing(item);
            Choose(item);
            player.WaitFor(() => Button("DecideButton") is not null, "the way to put it down");
            player.Step(60);
            first?.Invoke();
            player.Tap(Button("DecideButton")!);
            // Counts pieces that the server knows, so this waits for its answer and not just for
            // the piece to be seen.
            player.WaitFor(() => Standing(item) == before + 1, $"{item} in the room");
            player.WaitFor(() => player.Sees("家具のお店"), "the editor");
            player.Step(60);
        }
    }

    /// <summary>How he sorts and chooses is kept. A wallpaper is tried on, and stays once he has said so. A catalogue brings news, until he has looked at them.</summary>
    [Fact]
    public void The_shop_shows_what_the_player_is_looking_for()
    {
        OpenEditor();
        OpenShop();
        player.Tap("コイン");
        foreach (var choice in (string[])["サイズ", "海"])
            player.Tap(choice);
        player.AssertScreen<UIMyRoomShopSort>("room-shop-sort");
        player.TapNamed("close");
        player.TapNamed("sort");
        player.AssertScreen<UIMyRoomShopList>("room-shop-chosen");
        // Goes to a page by its tab, and to the one before it by a swipe.
        player.Tap("あかり");
        player.Step(30);
        player.Drag(SceneObject.FindAny<UIMyRoomShopList>()!.Box, new Vector2(300, 0), () => { });
        player.AssertScreen<UIMyRoomShopList>("room-shop-swiped");
        // Wallpapers and floors are on the last page.
        while (SceneObject.FindAll<Control>().Any(one => one.Object.Name == "m_arrowRightRoot"))
        {
            // The right arrow is missing on the last page, which ends the loop.
            player.TapNamed("next");
            player.Step(30);
        }
        // TryOn and the checks after it compare with this wall, so it is read before the first one
        // is tried on.
        var (wall, coins) = (Wall(), UserManager.I.GetCoinAmount());
        TryOn();
        player.TapNamed("close");
        // This wait also makes sure that the second TryOn starts from the old wall, since TryOn
        // only waits for a different one.
        player.WaitFor(() => Wall() == wall, "the old wall again");
        OpenShop();
        TryOn();
        player.Tap(Button("DecideButton")!);
        player.WaitFor(() => player.Sees("家具のお店"), "the editor again");
        // Trying it on costs nothing; only the second time, when he decided, was it paid for.
        Assert.Equal(coins - 300, UserManager.I.GetCoinAmount());

        player.Give(CommonItem.Of(CommonItemType.MyRoomCatalog, NightSky));
        player.AssertStays(Wall, OpenEditor);
        OpenShop();
        player.Follow("サイズ もどす 新しいものだけ #close");
        player.AssertScreen<UIMyRoomShopList>("room-shop-new");
        // Looking at an article is what ends its being new; the two pictures that follow show the
        // shop right afterwards and when it is opened again.
        player.Tap(SceneObject.FindAny<UIMyRoomShopItem>()!.Object.GetInChildren<Control>()!);
        player.WaitFor<UIMyRoomConfirm>();
        player.GoBack(() => SceneObject.FindAny<UIMyRoomConfirm>() is null, "the shop");
        player.AssertScreen<UIMyRoomShopList>("room-shop-seen");
        player.GoBack(() => SceneObject.FindAny<UIMyRoomShopList>() is null, "the editor");
        player.Step(60);
        OpenShop();
        player.AssertScreen<UIMyRoomShopList>("room-shop-again");
        player.AssertNoErrors();

        static string Wall() => MyRoomFloorManager.I.FloorGenerator.WallDecoration!.Name;

        void TryOn()
        {
            // The shop has to be at the page of wallpapers, where the loop above left it.
            var waves = SceneObject.FindAll<UIMyRoomShopItem>().Find(cell => cell.Data.Name == "波のかべ紙")!;
            player.Tap(waves.Object.GetInChildren<Control>()!);
            player.Tap("おへやに置く");
            player.WaitFor(() => Wall() != wall && Button("DecideButton") is not null, "another wall");
            player.Step(60);
        }
    }

    /// <summary>Raises his rank. Call it before he has entered the game.</summary>
    void Raise(int rank)
    {
        var server = player.Servers.Game;
        var id = player.Id;
        var user = server.Store.Find<User>(id)!;
        user.RankGauge.Level = rank;
        server.Store.Save(id, user);
    }

    /// <summary>
    /// Waits for the first article, not just the list, because the cells are what the tests tap
    /// next.
    /// </summary>
    void OpenShop()
    {
        player.Tap("家具のお店");
        player.WaitFor<UIMyRoomShopItem>();
        player.Step(30);
    }

    [Fact]
    public void Who_does_not_own_the_room_that_was_open_last_comes_into_his_first()
    {
        player.WaitFor(SaveData.IsValid, "what the device remembers");
        // He owns just the first room, so the remembered 2 has to give way to 1 on entering. The
        // wait comes first so that the save data is there to be written to.
        SaveData.I.MyRoom.SetRoomNumber(2);
        OpenEditor();
        Assert.Equal(1, MyRoomManager.I.RoomNumber);
        player.AssertNoErrors();
    }

    [Fact]
    public void A_refused_sale_leads_back_to_the_editor()
    {
        player.Give(CommonItem.Of(CommonItemType.MyRoomObject, Cushion, 3));
        OpenEditor();
        player.Tap("しまった家具");
        player.WaitFor<UIMyRoomStoreItem>();
        player.Step(30);
        player.Tap(SceneObject.FindAny<UIMyRoomStoreItem>()!.Object.GetInChildren<Control>()!);
        // The first tap opens the choice of how many, the second below sends the sale.
        player.Tap("売る");
        var server = player.Servers.Game;
        // A letter lies ready at the server, so that going back has something it must not show
        // yet.
        Letters.Write(server.Store, server.Master, player.Id, 1, Letters.OnBirthday, server.Clock.Now);
        // Makes the next sale request fail, once. It has to be set before the tap that sends it.
        player.MakeTrouble("""{ "path": "/api/my-room/sell-for-storage-items", "times": 1, "error": 1 }""");
        player.Tap("売る");
        player.Tap("OK");
        // Gives a wrong screen time to turn up after the refusal; the checks below look for a
        // leftover on the stack and for a second editor.
        player.Step(300);
        player.WaitFor(() => player.Sees("家具のお店"), "the editor");
        Assert.False(MyRoomUIManager.I.UIStacker.IsStacked<UICaptureImage3DScene>());
        Assert.Single(SceneObject.FindAll<UIMyRoomEdit>());
        Assert.Null(SceneObject.FindAny<UIAGiftMessageNotice>()); // the letter waits until he comes home

        // Nor has the room grown that the server left as it was.
        player.Follow("#gear 広さ");
        player.Step(60);
        var (size, middle) = (MyRoomFloorManager.I.GetFloorSize(), MyRoomFloorManager.I.GetFloorCenterXZ());
        // One unit beyond the right edge lies in the strip of floor that could be opened next.
        var seen = MyRoomCameraManager.I.MainCamera.WorldToViewport(middle + new Vector3(size.X / 2 + 1, 0, 0));
        player.Touch(new(seen.X, seen.Y));
        player.MakeTrouble("""{ "path": "/api/my-room/update-floor", "times": 1, "error": 1 }""");
        player.Tap("決める");
        player.Tap("OK");
        player.Step(300);
        player.WaitFor(() => player.Sees("家具のお店"), "the editor");
        // The size is read from the room itself, which must be what it was before the refused
        // request.
        Assert.Equal(size, MyRoomFloorManager.I.GetFloorSize());
    }

    [Fact]
    [Trait("Run", "quick")]
    public void The_back_key_does_not_leave_a_piece_in_the_air()
    {
        OpenEditor();
        Touch("金魚ばち");
        player.WaitFor(() => Button("DecideButton") is not null, "what can be done with the bowl");
        player.Step(60);
        // Escape is pressed by the callback, so it comes in the middle of the drag, before the
        // finger has let go.
        player.Drag(SceneObject.FindAny<UIMyRoomEdit>()!.Box, new Vector2(40, 0), () => player.Press(Key.Escape));
        player.Step(120);
        Assert.NotNull(MyRoomObjectManager.I.EditInstance);
        // Here the button only has to exist; the helper Button would also ask that it can be used.
        player.WaitFor(
            () => SceneObject.FindAll<Button>().Exists(button => button.Object.Name == "DecideButton"),
            "what can be done with it now"
        );
    }

    [Fact]
    public void Fingers_turn_the_room_shift_it_and_bring_it_near()
    {
        player.EnterRoom();
        var ahead = MyRoomCameraManager.I.MainCamera.Transform.Forward;
        player.Drag(SceneObject.FindAny<UIHome>()!.Box, new(300, 0), () => player.Step(20));
        var turned = MyRoomCameraManager.I.MainCamera.Transform.Forward;
        // .9999 is the cosine of about 0.8 degrees, so a smaller turn counts as none.
        Assert.True(Vector3.Dot(ahead, turned) < .9999f, $"at home he can't look around: {ahead} {turned}");

        OpenEditor();
        // Screens over it take one finger only.
        OpenShop();
        player.GoBack(() => SceneObject.FindAny<UIMyRoomShopList>() is null, "the editor again");
        player.Step(60);
        // A point in front of the room's middle shows a turn, while the middle itself would hardly
        // shift on the screen.
        var place = Seen(2);
        player.Drag(Screen(), new(150, 0), () => { });
        player.Step(60);
        Assert.True(Seen(2).X > place.X + .05f, "its front goes with the finger");
        place = Seen(2);
        player.Drag(Screen(), new(0, 150), () => { });
        player.Step(60);
        Assert.True(Seen(2).Y > place.Y + .02f, "one sees it from further below");
        // For distance and shifting the middle will do; Z is how far it is from the camera.
        place = Seen(0);
        // The gap between the fingers grows from .2 to .5; further below it stays at .3 while both
        // move by .1.
        player.PullWithTwo(new(.5f, .3f), .2f, .5f);
        player.Step(60);
        Assert.True(Seen(0).Z < .8f * place.Z, "fingers that go apart bring it near");
        player.PullWithTwo(new(.5f, .3f), .3f, .3f, new(.1f, 0));
        player.Step(60);
        Assert.True(Seen(0).X > place.X + .05f, "it goes with two fingers");

        static Box Screen() => SceneObject.FindAny<UIMyRoomEdit>()!.Box;

        // Where a point this far in front of the room's middle is on the screen, and how far away.
        static Vector3 Seen(float before) =>
            MyRoomCameraManager.I.MainCamera.WorldToViewport(new Vector3(0, 0, before));
    }

    [Fact]
    public void Pieces_stand_where_there_is_room_for_them()
    {
        OpenEditor();
        const uint bowl = 1000035,
            mat = 1000132,
            picture = 1000081;
        (uint Kind, (int X, int Y, int Z) Cell, MyRoomObjectDirection Direction, bool Fits)[] cases =
        [
            (Cushion, (6, 0, 9), MyRoomObjectDirection.Forward, true),
            // These places are taken by the table and the robot, or lie beyond the floor's edge.
            (Cushion, (-2, 0, -1), MyRoomObjectDirection.Forward, false),
            (Cushion, (-4, 0, 4), MyRoomObjectDirection.Forward, false),
            (Cushion, (11, 0, 9), MyRoomObjectDirection.Forward, false),
            // A mat may lie below everything but another mat.
            (mat, (7, 0, 5), MyRoomObjectDirection.Forward, true),
            (mat, (0, 0, 0), MyRoomObjectDirection.Forward, false),
            // A picture hangs on a free place of a wall, and nowhere else.
            (picture, (11, 0, 9), MyRoomObjectDirection.Left, true),
            (picture, (11, 4, 5), MyRoomObjectDirection.Left, false),
            (picture, (3, 0, 3), MyRoomObjectDirection.Left, false),
        ];
        // The pieces are temporary and are only asked about, not put down, so no case gets in the
        // way of the next.
        foreach (var (kind, cell, direction, fits) in cases)
        {
            var piece = UserMyRoomObject.CreateFromTemporary(kind);
            piece.PositionX = cell.X;
            piece.PositionY = cell.Y;
            piece.PositionZ = cell.Z;
            piece.Direction = direction;
            Assert.True(MyRoomObjectManager.I.IsPlacementObject(piece) == fits, $"{kind} at {cell}");
        }
        var small = UserMyRoomObject.CreateFromTemporary(bowl);
        (small.PositionX, small.PositionZ) = (-3, -1);
        // 0 stands for no piece below; over the table there has to be one.
        Assert.NotEqual(0, MyRoomObjectManager.I.GetUnderObjectId(small));
    }

    /// <summary>A finger moves the one on the wall.</summary>
    [Fact]
    public void What_stands_on_a_table_is_turned_with_it_unless_the_player_changes_his_mind()
    {
        OpenEditor();
        // The first turn is given up with close and must leave no trace in this text; the second
        // is confirmed.
        var places = Places();
        Turn();
        AssertView("room-view-chosen");
        player.TapNamed("close");
        player.Step(60);
        Assert.Equal(places, Places());
        Turn();
        player.Tap(Button("DecideButton")!);
        player.Step(120);
        // The bowl itself was not touched, so its new direction shows that it went with the table,
        // and GetUnderObjectId that it still stands on something.
        var bowl = Array.Find(Pieces(), IsBowl)!;
        Assert.NotEqual(MyRoomObjectDirection.Forward, bowl.Direction);
        Assert.NotEqual(0, MyRoomObjectManager.I.GetUnderObjectId(bowl));

        var window = Array.Find(Instances(), piece => piece.Info.MyRoomObject.Name == "カーテンの窓")!;
        Choose(piece => piece == window.Info);
        var x = window.Info.PositionX;
        // Pulls it along its wall by a tenth of the screen's width. Info is the live piece, so the
        // old position is kept in x beforehand.
        player.Pull(PlaceOf(window), new Vector2(-.1f, 0), frames: 10);
        player.WaitFor(() => Button("DecideButton") is not null, "a place for the window");
        player.Tap(Button("DecideButton")!);
        player.Step(60);
        Assert.NotEqual(x, window.Info.PositionX);

        // Without its table it stands on the floor. The editor is free once the server knows the window's place.
        player.WaitFor(() => player.Sees("家具のお店"), "the editor");
        player.Step(120);
        var height = HeightOf("金魚ばち");
        Choose(piece => piece.MyRoomObject.Name == "まるいテーブル");
        player.TapNamed("m_storeButtonRoot");
        player.WaitFor(() => HeightOf("金魚ばち") < height, "the bowl on the floor");
        player.WaitFor(() => player.Sees("家具のお店"), "the editor");
        player.Step(60);

        // The robot stands somewhere too. Back puts down what is held, and then the buttons away.
        player.TapNamed("gear");
        player.Tap("ロボット");
        player.WaitFor(() => Button("DecideButton") is not null, "a way to put the robot elsewhere");
        player.Step(60);
        Assert.True(MyRoomObjectManager.I.EditInfo.MyRoomObject.IsActor);
        player.Press(Key.Escape);
        player.WaitFor(() => player.Sees("ヘルプ"), "the editor as he left it");
        player.Step(60);
        player.Press(Key.Escape);
        player.WaitFor(() => !player.Sees("ヘルプ") && player.Sees("家具のお店"), "the editor without them");

        player.TapNamed("gear");
        player.Tap("ヘルプ");
        player.WaitFor<UIScrollDialog>();
        player.Step(30);
        player.Drag(SceneObject.FindAny<UIScrollDialog>()!.Box, new Vector2(-300, 0), () => { });
        player.AssertScreen<UIScrollDialog>("room-help");
        player.GoBack(() => player.Sees("家具のお店"), "the editor again");
        // He leaves the editor for his profile by way of the menu; on the way back all of it must still be open.
        player.Follow("#gear メニュー プロフィール #m_HeaderEditRoot");
        player.Tap("はい");
        player.WaitFor<UIMyRoomPhoto>();
        // Each step back must uncover the screen that was left there: profile, menu, editor, and
        // then the home.
        player.GoBack(() => SceneObject.FindAny<UIProfileDialog>() is not null, "his profile");
        player.GoBack(() => OutGameUIManager.I.UIStacker.Peek() is UIMenu, "the menu behind it");
        player.GoBack(() => OutGameUIManager.I.UIStacker.IsEmpty, "the editor behind that");
        player.WaitFor(() => player.Sees("家具のお店"), "its buttons");
        player.GoBack(() => player.Sees("おでかけ"), "the home");
        player.AssertStays(Places);
        player.AssertNoErrors();

        static bool IsBowl(UserMyRoomObject piece) => piece.MyRoomObject.Name == "金魚ばち";

        static float HeightOf(string name) =>
            Array
                .Find(Instances(), piece => piece.Info.MyRoomObject.Name == name)!
                .Instance!.GetInChildren<MeshRenderer>()!
                .Bounds.Center.Y;

        // Leaves the table turned but still held; the caller decides between close and
        // DecideButton.
        void Turn()
        {
            Choose(piece => piece.MyRoomObject.Name == "まるいテーブル");
            player.TapNamed("rotate");
            player.Step(60);
        }
    }

    [Fact]
    public void A_tap_puts_a_thing_onto_a_table_but_not_behind_a_sofa()
    {
        OpenEditor();
        var objects = MyRoomObjectManager.I;
        Touch("金魚ばち");
        player.WaitFor(() => objects.EditInstance is not null, "the choice");
        player.Step(120);
        // Where the bowl was held before the taps; a tap on the sofa must not change it.
        var place = objects.EditPosition;

        Touch("まるいソファ");
        Assert.Equal(place, objects.EditPosition);
        var desk = Touch("作業づくえ");
        Assert.Equal(desk.ManageId, objects.EditInfo.ParentManageId);
        Assert.True(objects.IsTouchObjectPlacement);
    }

    [Fact]
    public void A_room_is_named_and_made_larger_and_another_one_is_bought()
    {
        player.Give(
            CommonItem.Of(CommonItemType.Item, CommonItem.COIN_ITEM_ID, 10_000),
            CommonItem.Of(CommonItemType.MyRoomObject, Cushion)
        );
        OpenEditor();
        player.AssertScreen<UIMyRoomEdit>("room-edit");
        AssertView("room-view");
        player.Type(SceneObject.FindAny<TextInput>()!, "ひみつきちのなかのひみつ");
        player.WaitFor(() => MyRoomManager.I.RoomName == "ひみつきちのなかのひみつ", "the name");

        // Each step widens the floor by 2, so two opened steps make size.X + 4 and giving one back
        // leaves size.X + 2.
        const int block = 2;
        var floor = MyRoomFloorManager.I;
        var (size, middle, before) = (floor.GetFloorSize(), floor.GetFloorCenterXZ(), Standing(Cushion));
        player.TapNamed("gear");
        player.Tap("広さ");
        player.WaitFor(() => player.Sees("ひろげる"), "the floor from above");
        player.Step(60);
        // Middles of the two strips beyond the old edge: the first goes from 0 to 2, the second
        // from 2 to 4. The points on the screen are worked out while the floor is seen from above,
        // and MakeItSmaller touches the near one again.
        var (near, far) = (Beyond(1), Beyond(1 + block));
        // The order matters: the cushion is put on the outer strip, which has to be opened first,
        // and making the floor smaller then takes that strip away from under it.
        MakeItLarger();
        PutDownCushion();
        MakeItSmaller();
        TakeItsPicture();
        BuyTheNext();
        // Now that he has both, he goes there and back.
        foreach (var room in (int[])[1, 2, 1])
        {
            GoTo(room);
            WaitForRoom(room);
        }
        player.AssertStays(() =>
            $"{MyRoomManager.I.RoomName} {MyRoomFloorManager.I.GetFloorSize()} {UserManager.I.UserData.ProfileHeaderImageUrl}"
        );
        player.Tap("あさひ");
        player.WaitFor(
            () => SceneObject.FindByName("m_WebHeader")?.GetInChildren<Picture>()?.Texture is not null,
            "the picture on his profile"
        );
        player.AssertNoErrors();

        // A finger opens what it passes. For the last one he lacks a coin.
        void MakeItLarger()
        {
            // The price of both strips together, so that the purse is empty afterwards.
            var price = 2 * MyRoomManager.I.UnlockItem!.Amount;
            player.SetCoins(price - 1);
            player.Pull(near, far - near, frames: 10);
            player.AssertScreen<UIMyRoomUnlock>("room-floor-dear");
            AssertView("room-view-floor");
            player.Touch(far);
            player.AssertScreen<UIMyRoomUnlock>("room-floor");
            player.SetCoins(price);
            player.Touch(far);
            player.Tap("決める");
            player.WaitFor(() => floor.GetFloorSize().X == size.X + 2 * block, "a larger floor");
            Assert.Equal(0, UserManager.I.GetCoinAmount());
            // Pictures on the old wall are put away.
            player.Tap("OK");
            player.GoBack(() => player.Sees("家具のお店"), "the editor");
            AssertView("room-view-large");
        }

        void MakeItSmaller()
        {
            player.TapNamed("gear");
            player.Tap("広さ");
            player.Tap("せまくする");
            player.Step(60);
            // Enough for giving up one strip, and not a coin more.
            var price = MyRoomManager.I.LockItem!.Amount;
            player.SetCoins(price);
            // Without the near one the far one goes too, until he takes the near one back.
            player.Touch(near);
            player.AssertReads<UIMyRoomUnlock>("2", "まい");
            // Leaves just the far strip marked, the one with the cushion, so the question speaks
            // of one and its price.
            player.Touch(near);
            player.Tap("決める");
            player.WaitFor(
                () => player.Sees("1まい") && player.Sees($"コインを{price}枚"),
                "the question what a smaller floor is worth to him"
            );
            player.Tap("はい");
            player.WaitFor(() => floor.GetFloorSize().X == size.X + block, "a smaller floor");
            Assert.Equal(0, UserManager.I.GetCoinAmount());
            player.Tap("OK");
            // The server's count is back to what it was before the cushion was put down.
            player.WaitFor(() => Standing(Cushion) == before, "the room without the cushion, which lay there");
            player.GoBack(() => player.Sees("家具のお店"), "the editor again");
        }

        void TakeItsPicture()
        {
            var picture = UserManager.I.UserData.ProfileHeaderImageUrl;
            player.TapNamed("gear");
            player.Tap("写真");
            player.TapNamed("camera");
            player.WaitFor(
                () => UserManager.I.UserData.ProfileHeaderImageUrl != picture,
                "the picture for his profile"
            );
            player.GoBack(() => player.Sees("家具のお店"), "the editor again");
        }

        // It is there for him under another name too.
        void BuyTheNext()
        {
            var store = player.Servers.Game.Store;
            var user = store.Find<User>(UserManager.I.UserData.Id)!;
            user.Name = "あさひ";
            store.Save(user.Id, user);
            // Room 3 can't be had before room 2, so the tap brings only a message.
            GoTo(3);
            player.WaitFor(() => player.Sees("先に、おへや 2 を手に入れよう。"), "word of what comes first");
            player.Tap("OK");
            // RoomList counts from 0, so room 2 is at 1.
            var price = MyRoomManager.I.RoomList[1].CostItem.Amount;
            player.SetCoins(price - 1);
            GoTo(2);
            player.AssertScreen<UIMyRoomRelease>("room-second-dear");
            player.GoBack(() => SceneObject.FindAny<UIMyRoomRelease>() is null, "the editor again");
            player.SetCoins(price);
            GoTo(2);
            player.AssertScreen<UIMyRoomRelease>("room-second");
            player.Tap("買う");
            WaitForRoom(2);
            Assert.Equal(0, UserManager.I.GetCoinAmount());
            player.AssertScreen<UIMyRoomEdit>("room-edit-second");
        }

        void PutDownCushion()
        {
            player.Follow("しまった家具");
            player.WaitFor<UIMyRoomStoreItem>();
            player.Step(30);
            var cell = SceneObject.FindAll<UIMyRoomStoreItem>().Find(one => one.Data.MyRoomItemId == Cushion)!;
            player.Tap(cell.Object.GetInChildren<Control>()!);
            player.Tap("おへやに置く");
            player.WaitFor(() => Button("DecideButton") is not null, "the way to put it down");
            // The camera still moves while the editor opens.
            player.Step(120);
            // The held piece is pulled from where it is drawn now to the middle of the outer
            // strip; Pull takes the way, not the goal, hence the difference.
            var from = PlaceOf(MyRoomObjectManager.I.EditInstance!);
            player.Pull(from, Beyond(1 + block) - from, frames: 10);
            player.WaitFor(() => Button("DecideButton") is not null, "a place for the cushion");
            player.Tap(Button("DecideButton")!);
            player.WaitFor(() => Standing(Cushion) == before + 1, "the cushion in the room");
        }

        // A point on the screen that lies so far beyond the edge that the floor had at first.
        Vector2 Beyond(float way)
        {
            // Counts from the middle and size remembered at the start, so the same way means the
            // same place on the floor however large it is by now. The camera is the present one.
            var place = middle + new Vector3(size.X / 2 + way, 0, 0);
            var seen = MyRoomCameraManager.I.MainCamera.WorldToViewport(place);
            return new(seen.X, seen.Y);
        }

        // While rooms change there may be no valid MyRoomManager, so IsValid is asked before its
        // number.
        void WaitForRoom(int number) =>
            player.WaitFor(
                () => MyRoomManager.IsValid() && MyRoomManager.I.RoomNumber == number && player.Sees("家具のお店"),
                $"the room with the number {number}"
            );

        // Lets the screen settle first. Rooms count from 1, the cells from 0.
        void GoTo(int room)
        {
            player.Step(60);
            player.Tap(SceneObject.FindAll<UIMyRoomNumberItem>()[room - 1].Object.GetInChildren<Control>()!);
        }
    }

    void AssertView(string name) => player.AssertView(name, MyRoomCameraManager.I.MainCamera);

    /// <summary>
    /// Collects the pieces through the manager's callback into a new array. Its elements are the
    /// live instances, so what is read from them later is their state by then.
    /// </summary>
    static MyRoomObjectEditInstance[] Instances()
    {
        List<MyRoomObjectEditInstance> pieces = [];
        MyRoomObjectManager.I.ObjectCallBack(pieces.Add);
        return [.. pieces];
    }

    /// <summary>
    /// The room as text, one sorted line for each piece, such as 1000082 at 6 0 9 Forward. It
    /// leaves out the pieces' own ids, so two states are equal when the same kinds stand in the
    /// same places.
    /// </summary>
    static string Places() =>
        string.Join(
            '\n',
            Pieces()
                .Select(piece =>
                    $"{piece.MyRoomObjectId} at {piece.PositionX} {piece.PositionY} {piece.PositionZ} {piece.Direction}"
                )
                .Order()
        );

    /// <summary>How many pieces of this kind the server knows in the room.</summary>
    static int Standing(int item) =>
        Pieces().Count(piece => piece.MyRoomObjectId == item && piece.UserMyRoomObjectId != "");

    /// <summary>
    /// These are the instances' own Info objects, so copy a value that is to be compared after a
    /// move.
    /// </summary>
    static UserMyRoomObject[] Pieces() => Array.ConvertAll(Instances(), instance => instance.Info);

    /// <summary>
    /// Null also when the button is there but can't be used, so waiting for it means waiting until
    /// a tap would count.
    /// </summary>
    static Button? Button(string name) =>
        SceneObject.FindAll<Button>().FirstOrDefault(button => button.Object.Name == name && button.IsUsable);
}
