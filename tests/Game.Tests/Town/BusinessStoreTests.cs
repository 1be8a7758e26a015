/*
 * Drives the journal's business tab and the placing of a business by pressing the real buttons.
 * Both tests put items into the build manager through Add before the store or the panel reads
 * them, and the stage starts with 50 coins, which the first test counts on.
 */
using Business;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The journal's tab of businesses, and one of them in the town.</summary>
public sealed class BusinessStoreTests : IDisposable
{
    readonly StoryStage stage = new("gate", coins: 50);

    BuildManager Manager => stage.Game.BuildManager;

    public void Dispose()
    {
        // The slots have neither texts nor pictures.
        stage.App.Errors.RemoveAll(x => x.Contains("cart") || x.Contains("kite"));
        // Comes after the filter, which drops only messages that name the cart or the kite, so
        // other errors stay in the list.
        stage.Dispose();
    }

    [Fact]
    public void The_store_lists_all_but_gifts_and_sends_a_player_who_is_short_to_the_bank()
    {
        Manager.available = true;
        // At 80 it is 30 more than the player has, so the buy button leads to the bank.
        var cart = Add(new() { businessName = "cart", price = 80, state = BusinessItem.State.Available, time = [60] });
        var kite = Add(new() { businessName = "kite", state = BusinessItem.State.Gift, time = [60], overrideSpriteReference = "Coin" });
        Assert.Same(Assets.Load<Sprite>("icons/coin"), kite.storeIcon);
        stage.App.Press(stage.OpenJournal().JournalBusinessTab());
        stage.App.Play(0.2f);
        Assert.Equal("Stalls", stage.Journal.JournalBusinessTab().Host.Find<Label>()!.Text);
        var slot = BusinessStore.Instance!.GetSlotByName("cart")!;
        // A gift does get a slot, but a hidden one.
        Assert.False(BusinessStore.Instance.GetSlotByName("kite")!.Host.Active);

        stage.App.Press(slot.buyBtnObj.Transform);
        stage.App.Await<UIBankShopPopup>(UIBankShopPopup.WindowName).CloseWindow();
        stage.App.Play(1);
        stage.Game.SetCurrency(80, SoftCurrencyType.Coins);
        cart.Build();
        // The cart was built behind the store's back, so the slot must be refreshed before its
        // move button can be pressed.
        BusinessStore.Instance.UpdateStoreInfo();
        stage.App.Press(slot.moveBtnObj.Transform);
        stage.App.Press(UIConstants.POPUP_ASK_MOVE_BUSINESS, "panel/go");

        Assert.False(stage.Journal.IsWindowVisible());
    }

    [Fact]
    public void A_business_cant_be_held_while_one_is_placed_and_the_panel_frees_its_buttons_on_a_free_zone()
    {
        Templates.Add("""
            <Templates>
              <Object name="Zone"><MeshView /><GeneratedMesh meshFilter="#self" /><BuildZone mesh="#self" /></Object>
              <Object name="Business/BusinessBlueprints/cart"><BusinessBuilding /><BusinessInteract business="#self" arrowIconAttachPoint="#self" /></Object>
            </Templates>
            """);
        // The first zone keeps id 0, where ForceBuild puts the cart; the second becomes 1, so the
        // panel's next arrow has somewhere to go.
        BuildZone taken = Templates.Make("Zone").Get<BuildZone>()!, free = Templates.Make("Zone").Get<BuildZone>()!;
        free.id = 1;
        var cart = Add(new() { businessName = "cart", time = [60] });
        Manager.ForceBuild("cart", 0);
        var (hand, arrow) = (cart.businessBuilding!.Host.Get<BusinessInteract>()!, UIBuildingIconsContainer.Current!.buildingArrowIcon.Host);
        hand.OnPress(new PointerEvent(), 0.5f);
        Assert.True(arrow.Active);
        hand.OnBreakPress(new PointerEvent());

        (Manager.buildMode, Manager.businessBuilding) = (true, cart.businessBuilding);
        // The same hold as before, but now a building is being placed, so no arrow may appear.
        hand.OnPress(new PointerEvent(), 0.5f);
        Assert.False(arrow.Active);

        var panel = UIMainController.Instance.GetWindow<UIBuildPanel>("BuildPanel")!;
        panel.OpenWindow();
        panel.ConfirmSetActive(false);
        panel.CancelSetActive(false);
        panel.RemoveSetInteractable(false);
        free.SetRed();
        // Pressed while it is disabled, so it must do nothing: the cart is still there to be moved
        // by the next arrow.
        stage.App.Press("BuildPanel", "panel/remove");
        stage.App.Press("BuildPanel", "panel/arrows/next");

        // Reaching the free zone brings back the confirm button hidden above, but leaves cancel
        // hidden.
        Assert.Equal((1, true, false), (cart.buildZoneID, panel.confirmBtn.Host.Active, panel.cancelBtn.Host.Active));
        // The zone left behind turns green, and the one under the cart hides its mesh until
        // SetWhite shows it again.
        Assert.Equal((taken.greenMesh, false), (taken.mesh.color, free.mesh.meshFilter.Enabled));
        free.SetWhite();
        Assert.True(free.mesh.meshFilter.Enabled);
    }

    BusinessItem Add(TimedActionBusinessNode node)
    {
        // Reads the item back from the end of the list, so the tests hold the very object that the
        // manager works with.
        Manager.items.Add(node.GetBuilding());
        return Manager.items[^1];
    }
}
