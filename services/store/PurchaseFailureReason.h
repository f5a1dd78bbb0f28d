#pragma once

#include "engine/core/Enums.h"

// Why nothing was bought. The numbers are the store's.
ENUM(PurchaseFailureReason, PurchasingUnavailable = 0, ExistingPurchasePending, ProductUnavailable, SignatureInvalid,
     UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown)
