/*
 * Keeps the products of the bank and of special offers in one dictionary by key, and those of the
 * bank also in a list of their own.
 */
using System.Linq;

namespace Brisvale.Game;

/// <summary>All products by their keys. The first one under a key stays.</summary>
public sealed class IAPProductsStorage
{
    readonly OrderedDictionary<string, IAPProduct> _dict = [];
    readonly List<IAPProduct> _bankProducts = [];

    public void AddBankProduct(IAPProduct product)
    {
        AddNewProductItem(product);
        _bankProducts.Add(product);
    }

    public void AddSpecialOfferProduct(IAPProduct product) => AddNewProductItem(product);

    /// <summary>
    /// Offers are read again whenever the payment system is initialized again; TryAdd then keeps
    /// the product that may already carry the store's data.
    /// </summary>
    public void AddNewProductItem(IAPProduct product) => _dict.TryAdd(product.Key, product);

    public IAPProduct? GetItemByProductKey(string? key) => key is null ? null : _dict.GetValueOrDefault(key);

    public FBProduct? GetFbProductByFBKey(string key) => _dict.Values.OfType<FBProduct>().FirstOrDefault(x => x.FBKey == key);

    /// <summary>In the order of their file.</summary>
    public IReadOnlyList<IAPProduct> GetBankProducts() => _bankProducts;

    public IEnumerable<IAPProduct> GetProducts() => _dict.Values;
}
